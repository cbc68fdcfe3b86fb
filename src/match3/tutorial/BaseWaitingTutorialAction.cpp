/*
 * Runs a tutorial step from the arrival of its presenters to their departure. OnEnterInternal
 * blocks input and starts them, and the block is lifted when the last start hold is released.
 * OnActionCompleted tells them that the player is done, and Finish runs when the last finish hold
 * is released. OnExitInternal clears up, also after a step that was broken off.
 */
#include "match3/tutorial/BaseWaitingTutorialAction.h"

#include "core/app/controls/GameControlsSystem.h"
#include "engine/ui/RectTransform.h"
#include "match3/board/Match3Ids.h"

#include <utility>

namespace Morvane::Match3 {

void BaseWaitingTutorialAction::InjectDependencies(Core::DependencyContainer& container)
{
    BaseTutorialAction::InjectDependencies(container);
    container.Resolve(_instantiator, _controlsSystem);
    _spawnLocation = container.Resolve<Engine::RectTransform>(Match3Ids::TutorialUISpawnLocation);
}

void BaseWaitingTutorialAction::OnEnterInternal()
{
    _isWaiting = true;
    _startingLock = LockInput({});
    InitializePresenters();
    auto start = Core::Defer(this, &BaseWaitingTutorialAction::OnPresentersStarted);
    for (const auto& presenter : _presenters)
        presenter->OnStarting(start);
    // This hold spans the loop, so a presenter that is ready at once can't lift the block before
    // the others have had their turn. With no presenters this release lifts it.
    start.Release();
    if (const auto& mode = GetWaitingAsset().GetMode())
        _mode = _controlsSystem->EnableMode(mode);
}

void BaseWaitingTutorialAction::InitializePresenters()
{
    const auto& hint = GetWaitingAsset().GetHintTemplate();
    if (!hint)
        return;
    _hint = _instantiator->Instantiate(*hint, &_spawnLocation->GetObject(), Engine::Placement::KeepLocal);
    _presenters.push_back(_hint->Get<ITutorialPresenter>());
}

void BaseWaitingTutorialAction::OnActionCompleted()
{
    // The exchange makes a second call, or one after the exit, do nothing.
    if (!std::exchange(_isWaiting, false))
        return;
    // Taken out of the field first, so that an exit which follows from Finish finds an empty list
    // and does not tell the presenters again.
    const auto presenters = std::exchange(_presenters, {});
    for (const auto& presenter : presenters)
        presenter->OnActionCompleted();
    auto finish = Core::Defer(this, &BaseWaitingTutorialAction::Finish);
    for (const auto& presenter : presenters)
        presenter->OnFinishing(finish);
    _startingLock.Release(); // what had not come yet will not tell any more
    finish.Release();
}

void BaseWaitingTutorialAction::OnExitInternal()
{
    _isWaiting = false;
    // OnFinishing needs a hold, but here nothing waits for it, so its action is empty.
    auto gone = Core::Defer([] { });
    for (const auto& presenter : std::exchange(_presenters, {})) // it was broken off
        presenter->OnFinishing(gone);
    _startingLock.Release();
    _mode.Release();
    // The list of presenters holds mere references to these objects, so they are let go only after
    // the loop has used them.
    _ownPresenters.clear();
    _instantiator->DisposeGameObject(std::exchange(_hint, nullptr));
}

}
