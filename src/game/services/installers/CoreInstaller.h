#pragma once

#include "core/app/di/BaseSceneInstaller.h"
#include "core/app/services/GameConstantsAsset.h"

namespace Morvane::Core {
class SaveGroup;
}

namespace Morvane::Game {

/// Binds what every scene needs: controls, input and settings.
class CoreInstaller final : public Core::BaseSceneInstaller {
public:
    static void Describe(Engine::TypeBuilder<CoreInstaller>& type);
    void InstallBindings(Core::Context& context) override;

private:
    Engine::AssetRef<Core::GameConstantsAsset> _gameConstantsAsset;
    Engine::Ref<Core::SaveGroup> _coreSaveGroup;
    Engine::Ref<Core::SaveGroup> _settingsSaveGroup;
};

}
