/*
 * Sets animator triggers on the pet that PetManager currently holds, either one picked at random
 * from a list or one fixed name. All enabled PetInteraction objects listen to one static event, so
 * a random pick first makes each of them reset its own triggers. The pet must have been spawned
 * before a trigger is set or reset.
 */
#include "game/pet/PetInteraction.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/Random.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/Animator.h"
#include "game/pet/PetController.h"
#include "game/pet/PetManager.h"

namespace Morvane::Game {

REGISTER_TYPE(PetInteraction);
REGISTER_TYPE(PetAnimatorSetTrigger);

void PetInteraction::Describe(Engine::TypeBuilder<PetInteraction>& type)
{
    type.Field("_eventTriggers", &PetInteraction::_eventTriggers)
        .Operation("PlayRandomIdleAnimation", &PetInteraction::PlayRandomIdleAnimation)
        .Operation("ResetAnimationTriggers", &PetInteraction::ResetAnimationTriggers);
}

void PetInteraction::InjectDependencies(Core::DependencyContainer& container) { container.Resolve(_petManager); }

void PetInteraction::PlayRandomIdleAnimation()
{
    // An empty list returns before the event is raised, so triggers that others have set stay
    // pending.
    if (_eventTriggers.empty())
        return;
    const auto& trigger = _eventTriggers[size_t(Engine::Random::Range(0, int(_eventTriggers.size())))];
    // Raised before the trigger is set: this object listens too while it is enabled, and the other
    // order would reset the trigger just chosen.
    Playing.Raise();
    _petManager->GetCurrentPet()->GetAnimator()->SetTrigger(trigger);
}

void PetInteraction::ResetAnimationTriggers()
{
    for (const auto& trigger : _eventTriggers)
        _petManager->GetCurrentPet()->GetAnimator()->ResetTrigger(trigger);
}

void PetAnimatorSetTrigger::Describe(Engine::TypeBuilder<PetAnimatorSetTrigger>& type)
{
    type.Field("_trigger", &PetAnimatorSetTrigger::_trigger)
        .Operation("SetTrigger", &PetAnimatorSetTrigger::SetTrigger);
}

void PetAnimatorSetTrigger::InjectDependencies(Core::DependencyContainer& container) { container.Resolve(_petManager); }

void PetAnimatorSetTrigger::SetTrigger() { _petManager->GetCurrentPet()->GetAnimator()->SetTrigger(_trigger); }

}
