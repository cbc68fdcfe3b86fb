#include "game/services/installers/CoreInstaller.h"

#include "core/app/controls/GameControlsSystem.h"
#include "core/app/controls/InputLockSystem.h"
#include "core/app/di/Context.h"
#include "core/state/saves/SaveGroup.h"
#include "core/util/CheatPanel.h"
#include "core/util/DebugStatesSystem.h"
#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"

namespace Morvane::Game {

REGISTER_TYPE(CoreInstaller);

void CoreInstaller::Describe(Engine::TypeBuilder<CoreInstaller>& type)
{
    type.Field("_gameConstantsAsset", &CoreInstaller::_gameConstantsAsset)
        .Field("_coreSaveGroup", &CoreInstaller::_coreSaveGroup)
        .Field("_settingsSaveGroup", &CoreInstaller::_settingsSaveGroup);
}

void CoreInstaller::InstallBindings(Core::Context& context)
{
    BaseSceneInstaller::InstallBindings(context);
    auto& container = context.GetContainer();
    context.BindSceneComponents<Core::CheatPanel, Core::DebugStatesSystem, Core::GameControlsSystem,
        Core::InputLockSystem>();
    container.Bind(_coreSaveGroup);
    container.Bind(_settingsSaveGroup, "Settings");
    container.Bind(_gameConstantsAsset);
}

}
