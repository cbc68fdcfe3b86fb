/*
 * Delays the loss of a level while the player may still buy moves, and then leads him out of it.
 * The failing event hands over a hold, and a lock on it is kept while a routine waits, raises the
 * offer for the UI and watches the popup and the board view. A purchase answer, a closed popup or
 * the end of that watch lets go of the lock. Once the failure system reports the loss, a second
 * routine asks for the debriefing if the price is due then, and loads the location.
 */
#include "match3/levels/completion/failure/LevelFailureHandler.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/general/Guarded.h"
#include "core/app/scenes/LoadingSequenceMeta.h"
#include "core/presentation/popups/PopupSystem.h"
#include "core/state/items/InstanceContainers.h"
#include "core/state/items/ProductPackInstance.h"
#include "engine/TypeBuilder.h"
#include "match3/levels/BaseLoadingSequenceM3.h"
#include "match3/levels/LevelPriceSettings.h"
#include "match3/levels/completion/LevelCompletionSystem.h"
#include "match3/levels/completion/failure/LevelFailureOffersCollection.h"
#include "match3/levels/completion/failure/LevelFailureSystem.h"
#include "match3/levels/completion/failure/OutOfMovesGridHighlighter.h"

namespace Morvane::Match3 {

REGISTER_TYPE(LevelFailureHandler);

void LevelFailureHandler::Describe(Engine::TypeBuilder<LevelFailureHandler>& type)
{
    type.Field("_outOfMovesOffers", &LevelFailureHandler::_outOfMovesOffers)
        .Field("_outOfMovesPopupScene", &LevelFailureHandler::_outOfMovesPopupScene);
}

void LevelFailureHandler::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_levelFailureSystem, _levelCompletionSystem, _loadingSequenceMeta, _loadingSequenceM3,
        _productPackInstanceContainer, _popupSystem, _levelPriceSettings);
    // May be null, so the places that use it check it first.
    _gridHighlighter = container.ResolveOptional<OutOfMovesGridHighlighter>();
}

void LevelFailureHandler::Init()
{
    _levelFailureSystem->LevelFailed.Add(this, &LevelFailureHandler::OnLevelFailed);
    _levelCompletionSystem->AddLevelFailingEventHandler(
        { this, &LevelFailureHandler::OnLevelFailing }, LevelFailingEventReceivingOrder::LevelFailureHandler);
}

void LevelFailureHandler::Dispose()
{
    // OfferMoves reads an empty hold as the end of the offer.
    _failing = {};
    _tryCount = 0;
}

Core::AsyncProcess LevelFailureHandler::Preload()
{
    return _outOfMovesPopupScene ? _popupSystem->PreloadPopup(_outOfMovesPopupScene) : nullptr;
}

void LevelFailureHandler::OnLevelFailing(Core::Hold& failing)
{
    // The lock keeps the loss open beyond this call, since OfferMoves goes on after the event
    // handler has returned.
    _failing = failing.Lock();
    Start(OfferMoves());
}

/// The loss does not wait for an answer that nobody can give any more.
Engine::Routine LevelFailureHandler::OfferMoves()
{
    co_await Engine::Seconds(_secondsBeforeOffer);
    co_await Engine::Until([this] { return !_popupSystem->HasShowingPopup(); });
    if (!_failing)
        co_return; // he has left the level
    ShowOutOfMovesPopup();
    // Two ways out: an answer has released the loss, or neither a popup nor the board view is
    // there any more, and then the release below counts as giving up.
    co_await Engine::Until([this] {
        const bool isLookingAtBoard = _gridHighlighter && _gridHighlighter->IsShown();
        return !_failing || (!_popupSystem->HasShowingPopup() && !isLookingAtBoard);
    });
    ReleaseFailing();
}

void LevelFailureHandler::ShowOutOfMovesPopup()
{
    // The number of purchases picks the offer: 0 on the first try, 1 after one purchase. Coming
    // back from the board view leaves it alone, so the same offer is asked for again.
    const auto offer =
        _outOfMovesOffers ? _outOfMovesOffers->GetOffer(*_productPackInstanceContainer, _tryCount) : nullptr;
    // Without something to sell or somebody to show it no answer would come, so a refusal is given
    // at once.
    if (!offer || offer->GetRewards().empty() || OnOutOfMovesUI.IsEmpty())
        OnPurchaseResult(false);
    else
        OnOutOfMovesUI.Raise(_outOfMovesPopupScene, *offer, { this, &LevelFailureHandler::OnPurchaseResult });
}

void LevelFailureHandler::OnPurchaseResult(bool isPurchased)
{
    if (isPurchased)
        ++_tryCount;
    ReleaseFailing();
}

void LevelFailureHandler::ReleaseFailing()
{
    // Several paths end here for the same loss, such as a purchase answer and then the end of
    // OfferMoves; the later ones find nothing to release.
    if (_failing)
        _failing.Release();
}

void LevelFailureHandler::ActivateGridView()
{
    const auto popup = _popupSystem->GetPopup(_outOfMovesPopupScene);
    if (!popup || !_gridHighlighter)
        return;
    // No release is passed along, unlike in ExitOutOfMovesPopup, as the offer is only set aside.
    // Show follows at once, because OfferMoves gives up the level when it sees neither popup nor
    // board view.
    _popupSystem->Hide(*popup);
    _gridHighlighter->Show();
}

void LevelFailureHandler::ExitOutOfMovesPopup()
{
    if (const auto popup = _popupSystem->GetPopup(_outOfMovesPopupScene))
        _popupSystem->Hide(*popup, { this, &LevelFailureHandler::ReleaseFailing });
}

void LevelFailureHandler::OnLevelFailed()
{
    ReleaseFailing();
    Start(LeaveLevel());
}

/// Home, unless the debriefing leads somewhere else.
Engine::Routine LevelFailureHandler::LeaveLevel()
{
    // The debriefing belongs to levels whose price is due on failure; with a price due at the
    // start the way home is direct.
    const auto place = _levelPriceSettings->TryGetPaymentPlace(_levelFailureSystem->GetFailurePrice());
    if (place == LevelPriceSettings::PaymentPlace::LevelFailed) {
        Core::Guarded(this, [this] { ShowDebriefingPopup(); });
        co_await Engine::Until([this] { return !_popupSystem->HasShowingPopup(); });
    }
    _loadingSequenceMeta->LoadLocation();
}

void LevelFailureHandler::OnDebriefingClosed(DebriefingDecisionType decision)
{
    if (decision == DebriefingDecisionType::Replay)
        _loadingSequenceM3->LoadCurrentMatch3Level();
    else if (decision == DebriefingDecisionType::Close)
        _loadingSequenceMeta->LoadLocation();
}

}
