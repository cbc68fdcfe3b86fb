/*
 * Declares an installer with two kinds of fields, assets held by AssetRef and objects held by Ref.
 * Describe registers them and InstallBindings puts them into the container.
 */
#pragma once

#include "core/app/di/BaseSceneInstaller.h"
#include "core/app/services/GameConstantsAsset.h"
#include "core/app/services/ScreenController.h"

namespace Morvane::Core {
// Declaring them is enough, because the fields reach these types through Ref and AssetRef.
class AudioMixerExposedParameter;
class AudioSourceProviderController;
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
    Engine::AssetRef<Core::ScreenController> _screenController;
    Engine::Ref<Core::SaveGroup> _coreSaveGroup;
    // Bound under the id "Settings", while the core group has no id.
    Engine::Ref<Core::SaveGroup> _settingsSaveGroup;
    Engine::AssetRef<Core::AudioMixerExposedParameter> _soundParameter;
    Engine::AssetRef<Core::AudioMixerExposedParameter> _musicParameter;
    Engine::Ref<Core::AudioSourceProviderController> _backgroundMusicPlayer;
};

}
