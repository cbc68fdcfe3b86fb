/*
 * Fills a context with core services such as sound, popups, input and settings. InstallBindings
 * first lets the base class bind, then binds scene components by type, and last the objects held
 * in this class's fields, which Describe registers by name. Where two bound objects have the same
 * type, a string id tells them apart.
 */
#include "game/services/installers/CoreInstaller.h"

#include "core/app/controls/GameControlsSystem.h"
#include "core/app/controls/InputLockSystem.h"
#include "core/app/di/Context.h"
#include "core/app/services/FrameRateController.h"
#include "core/presentation/localisation/LocalizationSystem.h"
#include "core/presentation/popups/PopupSystem.h"
#include "core/presentation/sound/AudioSourceProviderController.h"
#include "core/presentation/sound/AudioSystem.h"
#include "core/state/saves/SaveGroup.h"
#include "core/util/CheatPanel.h"
#include "core/util/DebugPropertiesSystem.h"
#include "core/util/DebugStatesSystem.h"
#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"
#include "game/services/settings/UserConsentData.h"

namespace Morvane::Game {

REGISTER_TYPE(CoreInstaller);

void CoreInstaller::Describe(Engine::TypeBuilder<CoreInstaller>& type)
{
    type.Field("_gameConstantsAsset", &CoreInstaller::_gameConstantsAsset)
        .Field("_screenController", &CoreInstaller::_screenController)
        .Field("_coreSaveGroup", &CoreInstaller::_coreSaveGroup)
        .Field("_settingsSaveGroup", &CoreInstaller::_settingsSaveGroup)
        .Field("_soundParameter", &CoreInstaller::_soundParameter)
        .Field("_musicParameter", &CoreInstaller::_musicParameter)
        .Field("_backgroundMusicPlayer", &CoreInstaller::_backgroundMusicPlayer);
}

void CoreInstaller::InstallBindings(Core::Context& context)
{
    BaseSceneInstaller::InstallBindings(context);
    auto& container = context.GetContainer();
    context.BindSceneComponents<UserConsentData, Core::CheatPanel, Core::LocalizationSystem, Core::DebugStatesSystem,
        Core::PopupSystem, Core::GameControlsSystem, Core::AudioSystem, Core::InputLockSystem,
        Core::FrameRateController>();
    // Both groups are of type Core::SaveGroup: asking without an id means the core group, asking
    // with "Settings" the other one.
    container.Bind(_coreSaveGroup);
    container.Bind(_settingsSaveGroup, "Settings");
    // This object is created here instead of coming from a field, and the container is the only
    // one to be given a reference.
    container.Bind(std::make_shared<Core::DebugPropertiesSystem>());
    container.Bind(_gameConstantsAsset);
    container.Bind(_screenController);
    // The two parameters share a type as well, so consumers have to ask with exactly these ids.
    container.Bind(_soundParameter, "SoundParameter");
    container.Bind(_musicParameter, "MusicParameter");
    container.Bind(_backgroundMusicPlayer, "BackgroundMusicPlayer");
}

}
