/*
 * Carries one match from its discovery to its end: SetMatch schedules the impacts, blocks the
 * chips and starts the timer, and Consume or Cancel undoes the block. A match that replaces
 * another passes through Cancel first, which also silences the events around the consumption from
 * then on.
 */
#include "match3/rules/matching/MatchProcessor.h"

#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipStatusController.h"
#include "match3/board/impact/Impact.h"
#include "match3/rules/matching/Match.h"
#include "match3/rules/matching/MatchSystem.h"

#include <algorithm>
#include <ranges>

namespace Morvane::Match3 {

MatchProcessor::MatchProcessor(MatchSystem& system, float duration, std::shared_ptr<Match> match)
    : _system(system)
    , _duration(duration)
{
    SetMatch(std::move(match));
}

// Taken by value, so that the present match, handed in again, outlives the Cancel that drops it.
void MatchProcessor::SetMatch(std::shared_ptr<Match> match)
{
    if (_match)
        Cancel();
    _match = std::move(match);
    _impacts = _system.ScheduleImpacts(_match->GetPositions());
    BlockChips();
    _timer = _duration;
}

void MatchProcessor::Advance(float seconds) { _timer = std::max(0.f, _timer - seconds); }

void MatchProcessor::Consume()
{
    if (_isReporting)
        _system.MatchStartConsume.Raise(*_match);
    ReleaseChips();
    // Goes before the impacts: a special match puts its controllers on the chips here, and the
    // impacts must find them there.
    _match->Consume();
    for (const auto& impact : std::exchange(_impacts, {}))
        impact->PerformUnlessCancelled();
    if (_isReporting)
        _system.MatchEndConsume.Raise(*_match);
}

void MatchProcessor::Cancel()
{
    if (_match)
        ReleaseChips();
    _match = nullptr;
    // Emptied before the loop, and undone in the reverse order of scheduling.
    const auto impacts = std::exchange(_impacts, {});
    for (const auto& impact : std::views::reverse(impacts))
        if (impact->GetState() != Impact::ExecutionState::Cancelled)
            impact->Cancel();
    _isReporting = false;
}

void MatchProcessor::BlockChips() const
{
    for (const auto& chip : _match->GetChips())
        chip->GetStatus().HandleBlock(BlockStatus::Blocked, _system.GetMatchBlockReason());
}

void MatchProcessor::ReleaseChips() const
{
    for (const auto& chip : _match->GetChips())
        if (chip)
            chip->GetStatus().HandleBlock(BlockStatus::Free, _system.GetMatchBlockReason());
}

}
