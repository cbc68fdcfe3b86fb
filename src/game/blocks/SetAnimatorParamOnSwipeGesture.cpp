/*
 * Listens for released pointers while enabled and works out the angle of each swipe. If the angle
 * fits the preset side, all preset parameters are set on the animator, in the order of their list.
 * The object's own place on the screen plays no part.
 */
#include "game/blocks/SetAnimatorParamOnSwipeGesture.h"

#include "engine/TypeBuilder.h"
#include "engine/input/Pointers.h"

namespace Morvane::Game {

REGISTER_TYPE(SetAnimatorParamOnSwipeGesture);

void SetAnimatorParamOnSwipeGesture::Describe(Engine::TypeBuilder<SetAnimatorParamOnSwipeGesture>& type)
{
    type.Field("_animator", &SetAnimatorParamOnSwipeGesture::_animator)
        .Field("_animatorParameters", &SetAnimatorParamOnSwipeGesture::_animatorParameters)
        .Field("_minDistanceForSwipe", &SetAnimatorParamOnSwipeGesture::_minDistanceForSwipe)
        .Field("_swipeSide", &SetAnimatorParamOnSwipeGesture::_swipeSide);
}

void SetAnimatorParamOnSwipeGesture::OnEnabled()
{
    Engine::World::Current().GetSystem<Engine::Pointers>().Released.Add(
        WhileEnabled(this), &SetAnimatorParamOnSwipeGesture::OnReleased);
}

void SetAnimatorParamOnSwipeGesture::OnReleased(const Engine::Pointer& pointer)
{
    const auto angle = SwipeSideUtils::GetAngle(pointer, _minDistanceForSwipe);
    // The angle may be missing, so it is tested before it is read; without one, no parameter is
    // set.
    if (angle && SwipeSideUtils::IsRightAngle(*angle, _swipeSide))
        for (const auto& parameter : _animatorParameters)
            parameter->SetTo(*_animator);
}

}
