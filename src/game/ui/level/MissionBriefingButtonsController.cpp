/*
 * Makes the play button of the briefing load the current match-3 level. The button's Clicked event
 * leads to OnPlayTap, which passes the call on to the loading sequence together with the type of
 * loading screen.
 */
#include "game/ui/level/MissionBriefingButtonsController.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "game/ui/level/PlayButtonPresenter.h"
#include "match3/levels/BaseLoadingSequenceM3.h"

namespace Morvane::Game {

REGISTER_TYPE(MissionBriefingButtonsController);

void MissionBriefingButtonsController::Describe(Engine::TypeBuilder<MissionBriefingButtonsController>& type)
{
    type.Field("_playButton", &MissionBriefingButtonsController::_playButton);
}

void MissionBriefingButtonsController::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_loadingSequenceM3);
}

void MissionBriefingButtonsController::OnEnabled()
{
    // Runs on each enabling, so the handler is tied to WhileEnabled(this); one tied to this alone
    // could pile up with repeated enabling.
    _playButton->Clicked.Add(WhileEnabled(this), &MissionBriefingButtonsController::OnPlayTap);
}

void MissionBriefingButtonsController::OnPlayTap()
{
    _loadingSequenceM3->LoadCurrentMatch3Level(Core::LoadingScreenType::Match3FromLocation);
}

}
