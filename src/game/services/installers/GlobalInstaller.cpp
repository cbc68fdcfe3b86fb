#include "game/services/installers/GlobalInstaller.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(GlobalInstaller);

void GlobalInstaller::Describe(Engine::TypeBuilder<GlobalInstaller>& type) { type.Base<GlobalInstallerBase>(); }

}
