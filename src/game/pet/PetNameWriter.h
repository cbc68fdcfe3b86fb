/*
 * Declares a behaviour that turns name events into stored pet names; it has no public call for
 * writing one, so names come in through the event.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/state/variables/DataVariableAssets.h"
#include "game/pet/PetId.h"

#include <string>

namespace Morvane::Game {

class PetsSettings;

/// Remembers the names that the player gives to pets.
class PetNameWriter final : public Core::BaseBehaviour, public Core::IInjectable, public Core::IInitable {
public:
    static void Describe(Engine::TypeBuilder<PetNameWriter>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Write(Engine::AssetRef<PetId> pet, std::string name);

    Engine::AssetRef<Core::DataVariableAssetEvent> _petNameChanged;

    Engine::Ref<PetsSettings> _petsSettings;
    // Found from _petNameChanged during injection, and not to be used before that.
    Engine::Ref<Core::DataEvent<Engine::AssetRef<PetId>, std::string>> _nameChanged;
};

}
