/*
 * Reports how a level ends, each strike of the hammer and what the player decides when he is out
 * of moves. The first two listen to match systems from Init on, while the third takes its
 * measurements when its popup is enabled and sends when it is disabled. The level end also uses
 * enabling and disabling, to notice a level that is left without a win or a loss. Each report
 * gathers its values at the moment of sending, except those that must be remembered from earlier.
 */
#include "game/services/analytics/LevelTracking.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/items/InstanceContainers.h"
#include "core/state/items/Lives.h"
#include "engine/TypeBuilder.h"
#include "game/ui/level/OutOfMovesPopup.h"
#include "match3/board/start/LevelStartNotifier.h"
#include "match3/levels/completion/failure/LevelFailureHandler.h"
#include "match3/levels/completion/failure/LevelFailureSystem.h"
#include "match3/levels/requirements/LimitationsSystem.h"
#include "match3/levels/requirements/MovesLimitationInstance.h"
#include "match3/levels/requirements/MovesRequirementInstance.h"
#include "match3/specials/boosters/HammerSystem.h"

namespace Morvane::Game {

REGISTER_TYPE(LevelEndedTrackingEvent);
REGISTER_TYPE(IngameBoosterUsedTrackingEvent);
REGISTER_TYPE(OutOfMovesResultTrackingEvent);

void LevelEndedTrackingEvent::InjectDependencies(Core::DependencyContainer& container)
{
    BaseLevelTrackingEvent::InjectDependencies(container);
    container.Resolve(_levelFailureSystem, _levelFailureHandler, _levelStartNotifier, _limitations);
}

void LevelEndedTrackingEvent::Init()
{
    _levelFailureSystem->LevelSucceeded.Add(this, &LevelEndedTrackingEvent::OnLevelSucceeded);
    _levelFailureSystem->LevelFailed.Add(this, &LevelEndedTrackingEvent::OnLevelFailed);
}

void LevelEndedTrackingEvent::OnEnabled()
{
    // Kept for Report, so that the end is filed under the level that was current here, even if
    // another has become current by then. Clearing the flag lets the next disabling count as an
    // exit again.
    _levelName = GetLevelName();
    _hasEnded = false;
}

void LevelEndedTrackingEvent::OnDisabled()
{
    // No win or loss was reported, so the player has left: Exit after the level was started, Exit0
    // before that or without a notifier.
    if (!_hasEnded)
        Report(_levelStartNotifier && _levelStartNotifier->IsLevelStarted() ? Match3::LevelResult::Exit
                                                                            : Match3::LevelResult::Exit0);
}

void LevelEndedTrackingEvent::Report(Match3::LevelResult result)
{
    // Keeps OnDisabled from adding an exit to a win or a loss.
    _hasEnded = true;
    Parameters game;
    game.SetValue("level", _levelName);
    // True for a win or a loss, false for both kinds of exit.
    game.SetValue("is_played", result == Match3::LevelResult::Win || result == Match3::LevelResult::Lose);
    Send("game_finished", game);
    Parameters parameters;
    parameters.SetValue("level", _levelName);
    AddSession(parameters);
    parameters.SetValue("moves_left", GetMovesLeft());
    AddAttempt(parameters);
    parameters.SetValue("result", Engine::GetEnumName(result));
    AddGoals(parameters);
    parameters.SetValue("tries", _levelFailureHandler->GetTriesCount());
    Send("ce_level_end", parameters);
}

// Looks at the first limitation and no further. An empty list, or a first entry that isn't a moves
// requirement, gives 0, so 0 doesn't prove that the moves ran out.
int LevelEndedTrackingEvent::GetMovesLeft() const
{
    const auto& limitations = _limitations->GetLimitations();
    const auto* moves =
        limitations.empty() ? nullptr : dynamic_cast<const Match3::MovesRequirementInstance*>(limitations[0].get());
    return moves ? moves->GetRemainingMoves() : 0;
}

void IngameBoosterUsedTrackingEvent::InjectDependencies(Core::DependencyContainer& container)
{
    BaseLevelTrackingEvent::InjectDependencies(container);
    container.Resolve(_hammerSystem, _limitations);
}

void IngameBoosterUsedTrackingEvent::Init()
{
    _hammerSystem->StrikingBegin.Add(this, &IngameBoosterUsedTrackingEvent::OnStrikingBegin);
}

void IngameBoosterUsedTrackingEvent::OnStrikingBegin()
{
    int movesLeft = 0;
    // Takes the first moves limitation wherever it stands in the list. If there is none, 0 is
    // sent.
    for (const auto& limitation : _limitations->GetLimitations())
        if (const auto* moves = dynamic_cast<const Match3::MovesLimitationInstance*>(limitation.get())) {
            movesLeft = moves->GetRemainingMoves();
            break;
        }
    Parameters parameters;
    parameters.SetValue("booster", _hammerSystem->GetInventoryItem()->GetId());
    AddAttempt(parameters);
    parameters.SetValue("level", GetLevelName());
    AddSession(parameters);
    AddGoals(parameters);
    parameters.SetValue("moves_left", movesLeft);
    Send("ce_booster_used", parameters);
}

void OutOfMovesResultTrackingEvent::InjectDependencies(Core::DependencyContainer& container)
{
    BaseLevelTrackingEvent::InjectDependencies(container);
    // The popup is taken from this same object, so the two must stand together.
    _popup = GetObject().Get<OutOfMovesPopup>();
    container.Resolve(_items, _levelFailureHandler);
    _coins = container.Resolve<Core::CountedItem>("Soft");
    _lives = container.Resolve<Core::Lives>();
}

void OutOfMovesResultTrackingEvent::OnEnabled()
{
    // Has to begin before the player can pay. If he has 100 coins and pays 60, the count falls to
    // 40 but the report still says 100.
    _previousCoins.Watch(_items->GetInstance(_coins));
    // Counts from one: with no tries so far this is message 1, after two tries message 3. Read on
    // opening, so that a change while the popup is up doesn't alter it.
    _questionNumber = _levelFailureHandler->GetTriesCount() + 1;
    // Asked before any payment, since afterwards the answer would be about what is left. Without
    // an offer it is false.
    _couldPay = _popup->GetOffered() && _popup->GetOffered()->CanBePayed();
}

void OutOfMovesResultTrackingEvent::OnDisabled()
{
    _previousCoins.Watch(nullptr);
    const auto decision = _popup->GetDecision();
    // A popup that closes without a decision is not reported.
    if (!decision || !_items)
        return;
    Parameters parameters;
    parameters.SetValue("decision", Core::ToAnalyticsId(*decision));
    parameters.SetValue("level", GetLevelName());
    AddAttempt(parameters);
    AddSession(parameters);
    AddGoals(parameters);
    const auto& pack = _popup->GetOffered();
    // The pack and its price are sent for a purchase with a known price. Any other decision goes
    // out without these four values.
    if (decision == Core::PurchaseDecision::Purchase && pack && pack->GetPrice()) {
        parameters.SetValue("pack", pack->GetProductPack().GetGuid());
        parameters.SetValue("price_currency", pack->GetPrice()->GetItem()->GetId());
        parameters.SetValue("price_value", pack->GetPrice()->GetCount());
        parameters.SetValue("enough_currency", _couldPay);
    }
    parameters.SetValue("message_number", _questionNumber);
    parameters.SetValue("coins", _previousCoins.Get());
    // The count at closing, unlike the coins above, which are those from before their last change.
    parameters.SetValue("lives", _items->GetInstance(_lives)->GetCount());
    Send("ce_out_of_moves", parameters);
}

}
