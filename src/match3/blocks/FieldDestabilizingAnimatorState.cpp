/*
 * Passes an animator state's enter and exit on to the AnimatorFieldDestabilizer on the animator's
 * object. The behaviour keeps nothing between the two calls, so each looks the component up again;
 * where it is absent, both do nothing.
 */
#include "match3/blocks/FieldDestabilizingAnimatorState.h"

#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/Animator.h"
#include "match3/board/stabilization/AnimatorFieldDestabilizer.h"

namespace Morvane::Match3 {

REGISTER_TYPE(FieldDestabilizingAnimatorState);

void FieldDestabilizingAnimatorState::OnStateEnter(Engine::Animator& animator, const Engine::AnimatorState&) const
{
    if (const auto destabilizer = animator.GetObject().Get<AnimatorFieldDestabilizer>())
        destabilizer->OnDestabilizingStateEntered();
}

void FieldDestabilizingAnimatorState::OnStateExit(Engine::Animator& animator, const Engine::AnimatorState&) const
{
    if (const auto destabilizer = animator.GetObject().Get<AnimatorFieldDestabilizer>())
        destabilizer->OnDestabilizingStateExited();
}

}
