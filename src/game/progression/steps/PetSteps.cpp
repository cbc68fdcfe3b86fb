/*
 * Lets a state machine act on the pet at home: set animator parameters, wait for an animator
 * state, turn the pet and change its modifiers. Every step reaches the pet through GetPet, which
 * asks the manager at the time of use. Setting steps finish within their entry, while waiting and
 * turning run as routines whose end finishes the step.
 */
#include "game/progression/steps/PetSteps.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/Animator.h"
#include "engine/animation/Tween.h"
#include "game/pet/PetController.h"
#include "game/pet/PetManager.h"

namespace Morvane::Game {

REGISTER_TYPE(ActivityActionPetAnimatorSetBool);
REGISTER_TYPE(ActivityActionPetAnimatorSetFloat);
REGISTER_TYPE(ActivityActionPetAnimatorSetTrigger);
REGISTER_TYPE(ActivityActionPetAnimatorWaitState);
REGISTER_TYPE(ActivityActionPetRotate);
REGISTER_TYPE(ActivityActionAddPetModifier);
REGISTER_TYPE(ActivityActionRemovePetModifier);

void BasePetStep::InjectDependencies(Core::DependencyContainer& container) { container.Resolve(_petManager); }

// The result is a reference to whichever pet is current now, so it should not be stored across
// entries. A current pet must exist when this is called.
PetController& BasePetStep::GetPet() const { return *_petManager->GetCurrentPet(); }

void ActivityActionPetAnimatorSetBool::Describe(Engine::TypeBuilder<ActivityActionPetAnimatorSetBool>& type)
{
    type.Field("paramName", &ActivityActionPetAnimatorSetBool::_paramName)
        .Field("paramValue", &ActivityActionPetAnimatorSetBool::_paramValue);
}

void ActivityActionPetAnimatorSetBool::OnEnter()
{
    GetPet().GetAnimator()->SetBool(_paramName, _paramValue);
    // The step does not wait for the animator to react; a machine that needs the resulting state
    // puts a waiting step after this one.
    Finish();
}

void ActivityActionPetAnimatorSetFloat::Describe(Engine::TypeBuilder<ActivityActionPetAnimatorSetFloat>& type)
{
    type.Field("paramName", &ActivityActionPetAnimatorSetFloat::_paramName)
        .Field("paramValue", &ActivityActionPetAnimatorSetFloat::_paramValue);
}

void ActivityActionPetAnimatorSetFloat::OnEnter()
{
    GetPet().GetAnimator()->SetFloat(_paramName, _paramValue);
    Finish();
}

void ActivityActionPetAnimatorSetTrigger::Describe(Engine::TypeBuilder<ActivityActionPetAnimatorSetTrigger>& type)
{
    type.Field("trigger", &ActivityActionPetAnimatorSetTrigger::_trigger);
}

void ActivityActionPetAnimatorSetTrigger::OnEnter()
{
    // Unlike the bool and float steps, this passes only a name, as a trigger has no value to be
    // set.
    GetPet().GetAnimator()->SetTrigger(_trigger);
    Finish();
}

void ActivityActionPetAnimatorWaitState::Describe(Engine::TypeBuilder<ActivityActionPetAnimatorWaitState>& type)
{
    type.Field("stateName", &ActivityActionPetAnimatorWaitState::_stateName);
}

Engine::Routine ActivityActionPetAnimatorWaitState::Wait()
{
    // The animator is fetched once, when the wait begins, and the wait then stays with it. The
    // name must match a state of that animator, since nothing else here ends the wait.
    co_await Engine::Reached(GetPet().GetAnimator(), _stateName);
}

void ActivityActionPetRotate::Describe(Engine::TypeBuilder<ActivityActionPetRotate>& type)
{
    type.Field("rotation", &ActivityActionPetRotate::_rotation)
        .Field("rotationTime", &ActivityActionPetRotate::_rotationTime)
        .Field("rotationEase", &ActivityActionPetRotate::_rotationEase);
}

Engine::Routine ActivityActionPetRotate::Rotate()
{
    auto& place = GetPet().GetTransform();
    // The configured angles are added to the present ones, so the turn is relative: a pet at (0,
    // 90, 0) with a rotation of (0, 45, 0) ends at (0, 135, 0), and entering the step again turns
    // it further. The target is fixed before the tween starts, so it does not shift as the pet
    // turns.
    const auto target = Engine::Quaternion::FromEuler(place.GetRotation().ToEuler() + _rotation);
    // Waiting for the tween keeps the routine alive, and with it the step, for the whole turn;
    // without it the machine would go on while the pet still moves.
    co_await Engine::Finished(Engine::Tweens::Rotate(place, target, _rotationTime).SetEasing(_rotationEase));
}

void ActivityActionAddPetModifier::Describe(Engine::TypeBuilder<ActivityActionAddPetModifier>& type)
{
    type.Field("petStateModifiers", &ActivityActionAddPetModifier::_petStateModifiers);
}

void ActivityActionAddPetModifier::OnEnter()
{
    for (const auto& modifier : _petStateModifiers)
        GetPet().AddModifier(modifier);
    Finish();
}

void ActivityActionRemovePetModifier::Describe(Engine::TypeBuilder<ActivityActionRemovePetModifier>& type)
{
    type.Field("petStateModifiers", &ActivityActionRemovePetModifier::_petStateModifiers);
}

void ActivityActionRemovePetModifier::OnEnter()
{
    for (const auto& modifier : _petStateModifiers)
        GetPet().RemoveModifier(modifier);
    Finish();
}

}
