#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/scenes/ISceneLoadable.h"
#include "core/state/ISynchronizable.h"
#include "game/pet/PetModifierState.h"
#include "game/pet/PetPrefabsFactory.h"
#include "game/pet/PetState.h"

#include <memory>
#include <vector>

namespace Morvane::Core {
class Instantiator;
class SaveGroup;
}

namespace Morvane::Game {

class PetController;
class ProgressionManager;

/// Brings the chapter's pet into the home, and remembers what each pet has.
class PetManager final : public Core::BaseBehaviour,
                         public Core::IInjectable,
                         public Core::IInitable,
                         public Core::IDisposable,
                         public Core::ISceneLoadable,
                         public Core::ISynchronizable {
public:
    static void Describe(Engine::TypeBuilder<PetManager>& type);

    /// None before the scene is loaded, and still while the pet itself wakes for the first time.
    Engine::Ref<PetController> GetCurrentPet() const { return _currentPet; }
    const Engine::AssetRef<PetId>& GetCurrentPetId() const { return _currentPetId; }

    /// A new one for a pet that was never met before.
    PetState& GetPetState(const PetId& pet);
    /// None when the modifier's state is of another class.
    template <class T>
    std::shared_ptr<T> GetPetModifierState(const Engine::AssetRef<PetModifier>& modifier)
    {
        return std::dynamic_pointer_cast<T>(FindOrMakeState(modifier));
    }

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Sync(Core::State& state) override;
    Core::AsyncProcess Load() override;
    void Dispose() override;

    std::shared_ptr<PetState> MakePetState(const std::string& petGuid) const;
    std::shared_ptr<PetModifierState> FindOrMakeState(const Engine::AssetRef<PetModifier>& modifier);
    void SpawnPet(const Engine::Template& pet);

    Engine::AssetRef<PetPrefabsFactory> _petPrefabsFactory;
    Engine::AssetRef<PetModifiersContainer> _petModifiersContainer;
    Engine::Ref<Engine::Transform> _defaultPetTransform;

    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::Ref<Core::SaveGroup> _saveGroup;
    Engine::Ref<ProgressionManager> _progressionManager;
    std::vector<std::shared_ptr<PetState>> _petStates;
    std::vector<std::shared_ptr<PetModifierState>> _petModifierStates;
    Engine::AssetRef<PetId> _currentPetId;
    Engine::Ref<PetController> _currentPet;
};

}
