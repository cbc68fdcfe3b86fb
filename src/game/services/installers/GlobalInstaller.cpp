#include "game/services/installers/GlobalInstaller.h"

#include "core/app/di/Context.h"
#include "engine/TypeBuilder.h"
#include "match3/levels/LevelSystem.h"

namespace Morvane::Game {

REGISTER_TYPE(GlobalInstaller);

void GlobalInstaller::Describe(Engine::TypeBuilder<GlobalInstaller>& type) { type.Base<GlobalInstallerBase>(); }

void GlobalInstaller::InstallBindings(Core::Context& context)
{
    GlobalInstallerBase::InstallBindings(context);
    context.BindSceneComponents<Match3::LevelSystem, Match3::ICurrentLevelInfoProvider>();
}

}
