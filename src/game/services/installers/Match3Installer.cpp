#include "game/services/installers/Match3Installer.h"

#include "core/app/di/Context.h"
#include "engine/TypeBuilder.h"
#include "match3/rules/generation/GenerationSystem.h"
#include "match3/rules/matching/MatchSystem.h"
#include "match3/rules/shuffle/ShuffleSystem.h"

namespace Morvane::Game {

REGISTER_TYPE(Match3Installer);

void Match3Installer::Describe(Engine::TypeBuilder<Match3Installer>& type) { type.Base<Match3InstallerBase>(); }

void Match3Installer::InstallBindings(Core::Context& context)
{
    Match3InstallerBase::InstallBindings(context);
    context.BindSceneComponents<Match3::MatchSystem, Match3::GenerationSystem, Match3::ShuffleSystem>();
}

}
