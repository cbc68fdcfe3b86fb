/*
 * Writes the names of a level's events into one list in the order in which they occur. Listen
 * forgets the last level, then subscribes to the board's systems and to the level's completion.
 * The handlers for failing and ending also cancel the event, so that receivers after them don't
 * hear of it, and the ending one keeps the result.
 */
#include "support/LevelEvents.h"

#include "match3/board/BoardOrders.h"
#include "match3/board/moving/MovesSystem.h"
#include "match3/board/moving/SwapSystem.h"
#include "match3/board/stabilization/FieldStabilizationSystem.h"
#include "match3/levels/completion/LevelCompletionSystem.h"
#include "match3/rules/shuffle/ShuffleSystem.h"

#include <limits>

namespace Morvane::Match3 {

void LevelEvents::Listen(Core::DependencyContainer& level)
{
    _names.clear();
    _result.reset();
    // Dropping the subscriptions stops the last level's events from adding names to this list.
    _subscriptions.clear();
    ListenToBoard(level);
    ListenToEnd(*level.Resolve<LevelCompletionSystem>());
}

void LevelEvents::ListenToBoard(Core::DependencyContainer& level)
{
    const auto field = level.Resolve<FieldStabilizationSystem>();
    Note(field->FieldDestabilized, "FieldDestabilized");
    // No handler can be given a lower order than this, so the name is noted ahead of what others
    // do once the field rests.
    field->AddStabilizationHandler(
        [this] { _names.push_back("FieldStabilized"); }, { { "First", std::numeric_limits<int>::min() } });

    const auto swaps = level.Resolve<SwapSystem>();
    Note(swaps->SwappingIn, "SwappingIn");
    Note(swaps->SwappingBack, "SwappingBack");
    Note(swaps->SwapSucceeding, "SwapSucceeding");
    Note(swaps->SwapSucceed, "SwapSucceed");
    Note(swaps->SwapsFinished, "SwapsFinished");

    const auto moves = level.Resolve<MovesSystem>();
    Note(moves->MoveSucceeding, "MoveSucceeding");
    Note(moves->MoveSucceed, "MoveSucceed");
    Note(moves->MoveDenied, "MoveDenied");

    Note(level.Resolve<ShuffleSystem>()->ShuffleFailed, "ShuffleFailed");
}

void LevelEvents::ListenToEnd(LevelCompletionSystem& completion)
{
    completion.AddLevelSucceedingEventHandler(
        [this] { _names.push_back("LevelSucceeding"); }, LevelSucceedingEventReceivingOrder::BotAgent);
    completion.AddLevelSucceededEventHandler(
        [this] { _names.push_back("LevelSucceeded"); }, LevelSucceededEventReceivingOrder::BotAgent);
    completion.AddLevelFailingEventHandler(
        [this, &completion](Core::Hold&) {
            // The name is noted before the cancelling, and the hold is not taken, so nothing waits
            // for this handler.
            _names.push_back("LevelFailing");
            completion.CancelLevelFailingEventInvocation();
        },
        LevelFailingEventReceivingOrder::BotAgent);
    completion.AddLevelEndedEventHandler(
        [this, &completion](bool, LevelResult result) {
            _names.push_back("LevelEnded");
            // From here on GetResult has a value, until Listen is called for another level.
            _result = result;
            completion.CancelLevelEndedEventInvocation();
        },
        LevelEndedEventReceivingOrder::BotAgent);
}

}
