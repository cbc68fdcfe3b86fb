/*
 * Keeps one settings object for each pet in an ordered map, made at the first `GetSettings`.
 * Callers change the object through the reference they get, and the map is what the save
 * synchronizes, so a change needs no call to store it.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/state/ISynchronizable.h"
#include "engine/OrderedMap.h"
#include "game/pet/PetId.h"

#include <memory>
#include <string>
#include <utility>

namespace Morvane::Core {
class SaveGroup;
}

namespace Morvane::Game {

/// What the player has chosen for each pet.
class PetsSettings final : public Core::BaseBehaviour,
                           public Core::IInjectable,
                           public Core::IInitable,
                           public Core::ISynchronizable {
public:
    class Settings final : public Core::ISynchronizable {
    public:
        explicit Settings(Engine::AssetRef<PetId> pet)
            : _pet(std::move(pet))
        {
        }

        const Engine::AssetRef<PetId>& GetPetId() const { return _pet; }

        std::string Name; ///< as the player has written it

    private:
        // Only the name is synchronized here; the pet is fixed at construction and comes back
        // through the map's key.
        void Sync(Core::State& state) override;

        Engine::AssetRef<PetId> _pet;
    };

    static void Describe(Engine::TypeBuilder<PetsSettings>& type);

    // Asks without adding anything, while `GetSettings` makes an entry that is then saved too,
    // even if its name stays empty.
    bool HasSettings(const Engine::AssetRef<PetId>& pet) const { return _settings.Contains(pet); }
    /// Empty ones for a pet that has none yet.
    Settings& GetSettings(const Engine::AssetRef<PetId>& pet);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Sync(Core::State& state) override;

    Engine::AssetRef<PetsContainer> _petsContainer;

    Engine::Ref<Core::SaveGroup> _saveGroup;
    // The map holds pointers, so a reference from `GetSettings` does not depend on where the map
    // keeps its entries.
    Engine::OrderedMap<Engine::AssetRef<PetId>, std::shared_ptr<Settings>> _settings;
};

}
