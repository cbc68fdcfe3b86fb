#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/state/variables/DataVariableAssets.h"
#include "game/pet/PetId.h"

#include <string>

namespace Morvane::Game {

class PetsSettings;

/// Shows a pet's name in the label on the same object, which keeps its own text until there is one.
class PetNamePresenter final : public Core::BaseBehaviour, public Core::IInjectable, public Core::IInitable {
public:
    static void Describe(Engine::TypeBuilder<PetNamePresenter>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void OnNameChanged(Engine::AssetRef<PetId> pet, std::string name);
    void Show(const std::string& name);

    Engine::AssetRef<PetId> _petId;
    Engine::AssetRef<Core::DataVariableAssetEvent> _petNameChanged;
    std::string _format = "{0}";

    Engine::Ref<PetsSettings> _petsSettings;
    Engine::Ref<Core::DataEvent<Engine::AssetRef<PetId>, std::string>> _nameChanged;
};

}
