/*
 * Registers the pets' settings with the save group and synchronizes them as a map from pet to
 * settings. Pets are written by GUID and looked up in `_petsContainer`.
 */
#include "game/pet/PetsSettings.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/KeySynchronizationFactory.h"
#include "core/state/State.h"
#include "core/state/saves/SaveGroup.h"
#include "core/state/synchronizers/AssetSynchronizer.h"

namespace Morvane::Game {

REGISTER_TYPE(PetsSettings);

void PetsSettings::Settings::Sync(Core::State& state) { state.Sync("Name", Name); }

void PetsSettings::Describe(Engine::TypeBuilder<PetsSettings>& type)
{
    type.Field("_petsContainer", &PetsSettings::_petsContainer);
}

void PetsSettings::InjectDependencies(Core::DependencyContainer& container) { container.Resolve(_saveGroup); }

void PetsSettings::Init() { _saveGroup->RegisterSynchronizable("PetsSettings", *this); }

void PetsSettings::Sync(Core::State& state)
{
    using Pets = Core::AssetSynchronizer<PetId>;
    Pets byGuid(*_petsContainer);
    // Settings need their pet when they are constructed, so the key of each is its pet's GUID,
    // from which the second function finds the pet and makes the object before its name is read.
    Core::KeySynchronizationFactory<Settings> madeAgain(
        [](const Settings& settings) { return settings.GetPetId()->GetGuid(); },
        [this](const std::string& guid) { return std::make_shared<Settings>(Pets::Find(*_petsContainer, guid)); });
    state.Sync("Settings", _settings, byGuid, madeAgain);
}

PetsSettings::Settings& PetsSettings::GetSettings(const Engine::AssetRef<PetId>& pet)
{
    if (!HasSettings(pet))
        _settings.Add(pet, std::make_shared<Settings>(pet));
    // The first star opens what `Find` gives, the second the shared pointer. The entry is there by
    // now, since a lacking one was just added.
    return **_settings.Find(pet);
}

}
