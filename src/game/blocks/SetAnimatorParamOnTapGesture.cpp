/*
 * Sets all preset parameters on the animator as soon as a pointer is pressed, wherever that is. It
 * doesn't wait for the release, so the start of a swipe or a long press counts as a tap too.
 */
#include "game/blocks/SetAnimatorParamOnTapGesture.h"

#include "engine/TypeBuilder.h"
#include "engine/input/Pointers.h"

namespace Morvane::Game {

REGISTER_TYPE(SetAnimatorParamOnTapGesture);

void SetAnimatorParamOnTapGesture::Describe(Engine::TypeBuilder<SetAnimatorParamOnTapGesture>& type)
{
    type.Field("_animator", &SetAnimatorParamOnTapGesture::_animator)
        .Field("_animatorParameters", &SetAnimatorParamOnTapGesture::_animatorParameters);
}

void SetAnimatorParamOnTapGesture::OnEnabled()
{
    Engine::World::Current().GetSystem<Engine::Pointers>().Pressed.Add(
        WhileEnabled(this), &SetAnimatorParamOnTapGesture::OnTap);
}

void SetAnimatorParamOnTapGesture::OnTap()
{
    for (const auto& parameter : _animatorParameters)
        parameter->SetTo(*_animator);
}

}
