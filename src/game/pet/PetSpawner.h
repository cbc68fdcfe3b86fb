#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/scenes/ISceneLoadable.h"
#include "game/pet/PetPrefabsFactory.h"

namespace Morvane::Core {
class Instantiator;
}

namespace Morvane::Game {

class ProgressionManager;

/// Puts a pet where a popup wants one: that of the player's chapter, unless somebody names another.
class PetSpawner : public Core::BaseBehaviour,
                   public Core::IInjectable,
                   public Core::IDisposable,
                   public Core::ISceneLoadable {
public:
    static void Describe(Engine::TypeBuilder<PetSpawner>& type);

    /// While its popup is being prepared.
    void SetPet(const Engine::AssetRef<PetId>& pet) { _currentPetId = pet; }

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    Core::AsyncProcess Load() override;
    void Dispose() override;

    void Spawn(const Engine::Template& body);

    Engine::AssetRef<PetPrefabsFactory> _petPrefabsFactory;

    Engine::Ref<ProgressionManager> _progressionManager;
    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::AssetRef<PetId> _currentPetId;
    Engine::Ref<Engine::SceneObject> _currentPet;
};

/// The winner's, among the goals that are reached.
class MissionGoalsCompletedOverviewPopupPetSpawner final : public PetSpawner { };

}
