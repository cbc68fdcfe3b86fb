/*
 * Adds modifiers to the current pet or removes them, one call for each entry of the configured
 * list. The base class walks the list and finishes the step, while the derived classes supply the
 * single change.
 */
#include "game/progression/steps/PetModifierSteps.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "game/pet/PetController.h"
#include "game/pet/PetManager.h"

namespace Morvane::Game {

REGISTER_TYPE(ActivityActionAddPetModifier);
REGISTER_TYPE(ActivityActionRemovePetModifier);

void PetModifiersAction::Describe(Engine::TypeBuilder<PetModifiersAction>& type)
{
    type.Field("petStateModifiers", &PetModifiersAction::_petStateModifiers);
}

void PetModifiersAction::InjectDependencies(Core::DependencyContainer& container)
{
    _petManager = container.Resolve<PetManager>();
}

void PetModifiersAction::OnEnter()
{
    // The pet is fetched from the manager for each modifier, so there must be a current pet unless
    // the list is empty; an empty list just finishes the step.
    for (const auto& modifier : _petStateModifiers)
        Change(*_petManager->GetCurrentPet(), modifier);
    Finish();
}

void ActivityActionAddPetModifier::Describe(Engine::TypeBuilder<ActivityActionAddPetModifier>& type)
{
    // The list belongs to the base, so its description is taken from there; without this line the
    // derived type would describe no fields.
    type.Base<PetModifiersAction>();
}

void ActivityActionAddPetModifier::Change(PetController& pet, const Engine::AssetRef<PetModifier>& modifier)
{
    pet.AddModifier(modifier);
}

void ActivityActionRemovePetModifier::Describe(Engine::TypeBuilder<ActivityActionRemovePetModifier>& type)
{
    type.Base<PetModifiersAction>();
}

void ActivityActionRemovePetModifier::Change(PetController& pet, const Engine::AssetRef<PetModifier>& modifier)
{
    pet.RemoveModifier(modifier);
}

}
