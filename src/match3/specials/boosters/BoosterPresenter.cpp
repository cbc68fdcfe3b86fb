/*
 * Takes a booster into the player's hand and puts it down again. A tap on the button enters the
 * mode, which listens to the cells, narrows the input, enables the booster system, shows the tint
 * and switches the controls mode. LeaveBoosterMode undoes all of it, and each way out ends there.
 * Some ways out are dropped while an animation runs, others wait for its end. A zone change that
 * starts during the booster's animation is held until FinishAnimation.
 */
#include "match3/specials/boosters/BoosterPresenter.h"

#include "core/app/controls/GameControlsSystem.h"
#include "core/app/controls/InputLockSystem.h"
#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/presentation/popups/NotEnoughBoosterPopup.h"
#include "core/presentation/popups/ShowPopupContext.h"
#include "engine/TypeBuilder.h"
#include "engine/input/DragGesture.h"
#include "engine/input/TapGesture.h"
#include "match3/board/GridSystem.h"
#include "match3/board/GridZoneSystem.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/cell/ICellPresenter.h"
#include "match3/board/input/CellTouchController.h"
#include "match3/specials/boosters/BaseBoosterSystem.h"
#include "match3/specials/boosters/BoosterScreenShadingPresenter.h"

#include <algorithm>
#include <utility>

namespace Morvane::Match3 {

void BoosterPresenter::Describe(Engine::TypeBuilder<BoosterPresenter>& type)
{
    type.Field("_enterModeTapGesture", &BoosterPresenter::_enterModeTapGesture)
        .Field("_exitModeTapGesture", &BoosterPresenter::_exitModeTapGesture)
        .Field("_controlsMode", &BoosterPresenter::_controlsMode)
        .Field("_boosterControl", &BoosterPresenter::_boosterControl)
        .Field("_cellInputMode", &BoosterPresenter::_cellInputMode)
        .Field("_notEnoughBoosterPopup", &BoosterPresenter::_notEnoughBoosterPopup);
}

void BoosterPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_gridSystem, _gridZoneSystem, _gameControlsSystem, _inputLockSystem, _instantiator, _boosterTint);
    _allBoosters = container.ResolveList<BaseBoosterSystem>();
}

void BoosterPresenter::Init()
{
    _gameControlsSystem->AddGameControlStateChangeHandler(
        _boosterControl, { this, &BoosterPresenter::OnControlStateChanged });
    _gridZoneSystem->StartingMovingToNextZone.Add(this, &BoosterPresenter::OnStartingMovingToNextZone);
}

void BoosterPresenter::Dispose()
{
    _mode.Release();
    _inHand.End();
}

void BoosterPresenter::OnEnabled()
{
    // The button may do without this gesture, while the exit gesture is used without a test and
    // must be set.
    if (_enterModeTapGesture)
        _enterModeTapGesture->Tapped.Add(WhileEnabled(this), &BoosterPresenter::ToggleBoosterMode);
}

/// Nothing may stay locked, whatever ends the view.
void BoosterPresenter::OnDisabled()
{
    // Goes without asking CanExit, so a running animation can't keep the input locked. The test of
    // the mode keeps a view that isn't in use from hiding the tint.
    if (_mode)
        LeaveBoosterMode();
}

bool BoosterPresenter::IsReadyToUse() const { return GetBoosterSystem().IsActiveAndEnabled() && !IsAnimationPlaying(); }

void BoosterPresenter::ToggleBoosterMode()
{
    // A booster in the hand is put down, a free one is taken, and one without items leads to the
    // offer. Nothing happens while the control isn't unlocked or another booster is enabled.
    if (GetBoosterSystem().IsEnabled())
        ExitBoosterMode();
    else if (CanBeActivated() && GetBoosterSystem().IsAvailable())
        EnterBoosterMode();
    else if (CanBeActivated())
        OfferBoosters();
}

bool BoosterPresenter::CanBeActivated() const
{
    return _gameControlsSystem->IsControlInState(_boosterControl, Core::GameControl::State::Unlocked) &&
        std::ranges::none_of(_allBoosters, [](const auto& booster) { return booster->IsEnabled(); });
}

void BoosterPresenter::OfferBoosters()
{
    // Without a popup the tap has no effect.
    if (!_notEnoughBoosterPopup)
        return;
    auto args = std::make_shared<Core::NotEnoughBoosterPopup::Args>();
    args->ProductPack = GetBoosterSystem().GetInventoryItem()->GetDefaultProductPack();
    _instantiator->InstantiateObject<Core::ShowPopupContext>(Core::OtherPopups::Close)
        ->Show(_notEnoughBoosterPopup, std::move(args));
}

// The booster in the player's hand

void BoosterPresenter::EnterBoosterMode()
{
    ListenToTaps();
    LockInput();
    GetBoosterSystem().SetEnabled(true);
    _boosterTint->PlayShowAnimation();
    _mode = _gameControlsSystem->EnableMode(_controlsMode);
}

void BoosterPresenter::LockInput()
{
    // The input mode is a set of bits: with both set each touchable cell adds two gestures, with
    // neither only the exit gesture stays usable.
    const auto isUsable = [this](CellInputMode mode) { return (int(_cellInputMode) & int(mode)) != 0; };
    Core::InputLockSystem::Targets usable { _exitModeTapGesture };
    for (const auto& cell : _gridSystem->GetCells(GridArea::CurrentZone)) {
        const auto touch = cell->GetTouchController();
        if (touch && isUsable(CellInputMode::SingleTap))
            usable.emplace_back(touch->GetSingleTapGesture());
        if (touch && isUsable(CellInputMode::Swipe))
            usable.emplace_back(touch->GetSwipeGesture());
    }
    _inputLock = _inputLockSystem->LockTargets(std::move(usable));
}

void BoosterPresenter::ListenToTaps()
{
    // Subscriptions made with this identity last until LeaveBoosterMode or Dispose ends the phase,
    // so none has to be removed by hand.
    const Engine::PhaseListener whileInHand { this, _inHand.GetIdentity() };
    _exitModeTapGesture->Tapped.Add(whileInHand, &BoosterPresenter::ExitBoosterMode);
    for (const auto& cell : _gridSystem->GetCells(GridArea::CurrentZone))
        if (const auto view = cell->GetPresenter())
            view->CellTapped.Add(whileInHand, &BoosterPresenter::OnCellTapped);
}

// The tint counts too: a tap to exit while it is still fading in is ignored.
bool BoosterPresenter::CanExit() const { return !IsAnimationPlaying() && !_boosterTint->IsAnimating(); }

void BoosterPresenter::ExitBoosterMode()
{
    if (CanExit())
        LeaveBoosterMode();
}

// Unlike ExitBoosterMode this doesn't drop the request but waits. A second call during the wait
// starts no second routine.
void BoosterPresenter::ExitBoosterModeSoon()
{
    if (CanExit())
        LeaveBoosterMode();
    else if (!_exit.IsRunning())
        _exit = Start(ExitWhenPossible());
}

Engine::Routine BoosterPresenter::ExitWhenPossible()
{
    co_await Engine::Until([this] { return CanExit(); });
    // The mode may have been left in another way during the wait.
    if (GetBoosterSystem().IsEnabled())
        LeaveBoosterMode();
}

void BoosterPresenter::LeaveBoosterMode()
{
    GetBoosterSystem().SetEnabled(false);
    _boosterTint->PlayHideAnimation();
    _mode.Release();
    _inputLock.Release();
    _inHand.End();
}

void BoosterPresenter::FinishAnimation()
{
    // Lets go of a zone change that OnStartingMovingToNextZone has held back.
    _zoneChange.Release();
    ExitBoosterModeSoon();
}

// What happens around it

void BoosterPresenter::OnControlStateChanged(Core::GameControl::State state)
{
    // Only locking matters here, and even then a running animation is played to its end first.
    if (state == Core::GameControl::State::Locked && GetBoosterSystem().IsEnabled())
        ExitBoosterModeSoon();
}

void BoosterPresenter::OnStartingMovingToNextZone(Core::Hold& start)
{
    // Without an animation nothing is held, and the zone change goes on at once.
    if (IsAnimationPlaying())
        _zoneChange = ViewHold(*this, start);
}

}
