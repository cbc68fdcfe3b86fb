/*
 * Finds the animator on the same object and relays the events of its clips, first to the listeners
 * of that name and then to those who hear of any event.
 */
#include "match3/presentation/ChipAnimatorController.h"

#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ChipAnimatorController);

void ChipAnimatorController::Describe(Engine::TypeBuilder<ChipAnimatorController>& type)
{
    type.Operation("OnAnimationEventOccurred", &ChipAnimatorController::OnAnimationEventOccurred);
}

Engine::Ref<Engine::Animator> ChipAnimatorController::GetAnimator() const
{
    // Looked up when first needed and then kept. While none is found, a later call looks again.
    if (!_animator)
        _animator = GetObject().Get<Engine::Animator>();
    return _animator;
}

void ChipAnimatorController::SetAnimatorEnabled(bool isEnabled)
{
    if (const auto animator = GetAnimator())
        animator->SetEnabled(isEnabled);
}

void ChipAnimatorController::OnAnimationEventOccurred(const std::string& name)
{
    AnimationEvent.Invoke(name);
    AnimationEventOccurred.Raise(name);
}

}
