/*
 * Makes Play available as an operation named "Play" and passes the call on to the level system.
 * InjectDependencies has to run first, as Play uses the reference it stores.
 */
#include "game/ui/PlayButtonPresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "match3/levels/LevelSystem.h"

namespace Morvane::Game {

REGISTER_TYPE(PlayButtonPresenter);

void PlayButtonPresenter::Describe(Engine::TypeBuilder<PlayButtonPresenter>& type)
{
    type.Operation("Play", &PlayButtonPresenter::Play);
}

void PlayButtonPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    _levelSystem = container.Resolve<Match3::LevelSystem>();
}

void PlayButtonPresenter::Play() { _levelSystem->LoadLevelScene(Core::LoadingScreenType::Match3FromLocation); }

}
