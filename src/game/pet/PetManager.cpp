/*
 * Keeps one list of states for pets and one for modifiers, and spawns the current chapter's pet
 * under a transform of the scene. A state is made when it is first asked for, or by the factories
 * that Sync hands over. Load takes the pet from the chapter and gives SpawnPet to the prefabs
 * factory, which calls it once the template is there. Dispose removes the body but leaves the
 * states alone.
 */
#include "game/pet/PetManager.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/state/KeySynchronizationFactory.h"
#include "core/state/State.h"
#include "core/state/saves/SaveGroup.h"
#include "core/state/synchronizers/AssetSynchronizer.h"
#include "engine/Transform.h"
#include "game/pet/PetController.h"
#include "game/progression/chapters/ProgressionManager.h"

namespace Morvane::Game {

REGISTER_TYPE(PetManager);

void PetManager::Describe(Engine::TypeBuilder<PetManager>& type)
{
    type.Field("_petPrefabsFactory", &PetManager::_petPrefabsFactory)
        .Field("_petModifiersContainer", &PetManager::_petModifiersContainer)
        .Field("_defaultPetTransform", &PetManager::_defaultPetTransform);
}

void PetManager::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_instantiator, _saveGroup, _progressionManager);
}

void PetManager::Init() { _saveGroup->RegisterSynchronizable("PetManager", *this); }

void PetManager::Dispose()
{
    // Both members are cleared before the object is disposed of, so code that runs during the
    // disposal already gets no pet from GetCurrentPet().
    _currentPetId = nullptr;
    if (const auto pet = std::exchange(_currentPet, nullptr))
        _instantiator->DisposeGameObject(pet->GetObject());
}

// What the pets have

PetState& PetManager::GetPetState(const PetId& pet)
{
    const auto found = std::ranges::find(_petStates, pet.GetGuid(), &PetState::GetPetId);
    // The list holds shared pointers, so the returned reference stays valid when the vector grows.
    return found == _petStates.end() ? *_petStates.emplace_back(MakePetState(pet.GetGuid())) : **found;
}

std::shared_ptr<PetState> PetManager::MakePetState(const std::string& petGuid) const
{
    return _instantiator->InstantiateObject<PetState>(petGuid, _petModifiersContainer);
}

std::shared_ptr<PetModifierState> PetManager::FindOrMakeState(const Engine::AssetRef<PetModifier>& modifier)
{
    const auto found = std::ranges::find(_petModifierStates, modifier, &PetModifierState::GetModifier);
    // For a modifier that keeps no state, CreateModifierState throws before anything is added to
    // the list.
    return found == _petModifierStates.end()
        ? _petModifierStates.emplace_back(modifier->CreateModifierState(*_instantiator))
        : *found;
}

void PetManager::Sync(Core::State& state)
{
    Core::KeySynchronizationFactory<PetState> byPet([](const PetState& pet) { return pet.GetPetId(); },
        [this](const std::string& guid) { return MakePetState(guid); });
    state.Sync("PetStates", _petStates, byPet);

    // The key is the GUID of the modifier's asset, which has to be found in the container first,
    // because the asset itself decides the class of its state.
    Core::KeySynchronizationFactory<PetModifierState> byModifier(
        [](const PetModifierState& each) { return each.GetModifier()->GetGuid(); },
        [this](const std::string& guid) {
            return Core::AssetSynchronizer<PetModifier>::Find(*_petModifiersContainer, guid)
                ->CreateModifierState(*_instantiator);
        });
    state.Sync("PetModifierStates", _petModifierStates, byModifier);
}

// The pet at home

Core::AsyncProcess PetManager::Load()
{
    // Set before loading starts, so the id is already known while GetCurrentPet() still gives
    // none.
    _currentPetId = _progressionManager->GetCurrentChapterData()->GetPet();
    return _petPrefabsFactory->Load(_currentPetId, *this, &PetManager::SpawnPet);
}

void PetManager::SpawnPet(const Engine::Template& pet)
{
    _currentPet =
        _instantiator->Instantiate(pet.GetRoot(), &_defaultPetTransform->GetObject(), Engine::Placement::KeepLocal)
            .Get<PetController>();
}

}
