/*
 * Loads a pet's prefab through the factory, which is given `Spawn` to put the body under this
 * object, and removes that body on disposal. A pet named through `SetPet` must be there before
 * `Load`, which otherwise takes the chapter's and keeps it.
 */
#include "game/pet/PetSpawner.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "engine/TypeBuilder.h"
#include "game/progression/chapters/ProgressionManager.h"

namespace Morvane::Game {

REGISTER_TYPE(PetSpawner);
REGISTER_TYPE(MissionGoalsCompletedOverviewPopupPetSpawner);

void PetSpawner::Describe(Engine::TypeBuilder<PetSpawner>& type)
{
    type.Field("_petPrefabsFactory", &PetSpawner::_petPrefabsFactory);
}

void PetSpawner::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_progressionManager, _instantiator);
}

Core::AsyncProcess PetSpawner::Load()
{
    if (!_currentPetId)
        _currentPetId = _progressionManager->GetCurrentChapterData()->GetPet();
    return _petPrefabsFactory->Load(_currentPetId, *this, &PetSpawner::Spawn);
}

void PetSpawner::Spawn(const Engine::Template& body)
{
    _currentPet = _instantiator->Instantiate(body.GetRoot(), &GetObject(), Engine::Placement::KeepLocal);
}

void PetSpawner::Dispose()
{
    // The member is emptied first, so a second call finds nothing to dispose of.
    if (const auto pet = std::exchange(_currentPet, nullptr))
        _instantiator->DisposeGameObject(pet);
}

}
