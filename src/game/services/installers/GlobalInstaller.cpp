#include "game/services/installers/GlobalInstaller.h"

#include "core/app/di/Context.h"
#include "core/app/services/ExitGameTimeTracker.h"
#include "core/app/services/InternetReachabilityChecker.h"
#include "core/app/services/SingleUsePerSessionController.h"
#include "core/app/start/GameStatesSystem.h"
#include "core/app/text/KeyWordsReplacementSystem.h"
#include "core/state/saves/SaveGroup.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(GlobalInstaller);

void GlobalInstaller::InstallBindings(Core::Context& context)
{
    BaseSceneInstaller::InstallBindings(context);
    context.BindSceneComponents<Core::InternetReachabilityChecker, Core::SaveGroup, Core::KeyWordsReplacementSystem,
        Core::SingleUsePerSessionController, Core::ExitGameTimeTracker, Core::GameStatesSystem>();
}

}
