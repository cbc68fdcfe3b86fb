/*
 * Scores a successful move by the chips it takes away and shows a randomly chosen compliment when
 * the score reaches a listed threshold. OnMoveSucceed starts from the chips already marked for
 * consumption; if they are too few, CountCascade opens a window in which OnMatchPerformed adds the
 * size of each match, and FindItem is asked again when it closes. Praise then waits, plays one
 * instance and disposes of it. _isPresenting keeps compliments from overlapping, and
 * _countsMatches confines the counting to the window.
 */
#include "match3/rules/feedback/ComplimentSystem.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "engine/Random.h"
#include "engine/TypeBuilder.h"
#include "match3/board/GridSystem.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/moving/MovesSystem.h"
#include "match3/rules/feedback/IComplimentItem.h"
#include "match3/rules/matching/Match.h"
#include "match3/rules/matching/MatchSystem.h"
#include "match3/specials/Combination.h"
#include "match3/specials/CombinationSystem.h"

#include <algorithm>
#include <ranges>

namespace Morvane::Match3 {

REGISTER_TYPE(ComplimentSystem);

void ComplimentSystem::PresenterItem::Describe(Engine::TypeBuilder<PresenterItem>& type)
{
    type.Field("_scoreToShow", &PresenterItem::ScoreToShow).Field("_presenters", &PresenterItem::Presenters);
}

void ComplimentSystem::Describe(Engine::TypeBuilder<ComplimentSystem>& type)
{
    type.Field("_complimentDelay", &ComplimentSystem::_complimentDelay)
        .Field("_nextComplimentDelay", &ComplimentSystem::_nextComplimentDelay)
        .Field("_defaultDelay", &ComplimentSystem::_defaultDelay)
        .Field("_combinationSettings", &ComplimentSystem::_combinationSettings)
        .Field("_presentersMap", &ComplimentSystem::_presentersMap);
}

void ComplimentSystem::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_instantiator, _movesSystem, _gridSystem, _matchSystem, _combinationSystem);
}

void ComplimentSystem::OnEnabled()
{
    _movesSystem->MoveSucceed.Add(WhileEnabled(this), &ComplimentSystem::OnMoveSucceed);
    _movesSystem->UncountableMoveSucceed.Add(WhileEnabled(this), &ComplimentSystem::OnMoveSucceed);
    _matchSystem->MatchPerformed.Add(WhileEnabled(this), &ComplimentSystem::OnMatchPerformed);
    _combinationSystem->CombinationStarted.Add(WhileEnabled(this), &ComplimentSystem::OnCombinationStarted);
}

void ComplimentSystem::OnCombinationStarted(Combination& combination)
{
    // The first fitting entry wins, so the order of the settings decides when a combination fits
    // several. One that fits none leaves _combinationDelay as it is.
    for (const auto& [type, delay] : _combinationSettings)
        if (type.IsTypeOf(combination)) {
            _combinationDelay = delay;
            return;
        }
}

void ComplimentSystem::OnMatchPerformed(Match& match)
{
    if (_countsMatches)
        _score += int(match.GetChips().size());
}

void ComplimentSystem::OnMoveSucceed()
{
    // Taken out before the check below, so that a combination made while a compliment is showing
    // can't hand its delay on to a later move.
    const float delay = std::exchange(_combinationDelay, {}).value_or(_defaultDelay);
    if (_isPresenting)
        return;
    _delay = delay;
    // Ends the window of the previous move; left running, it would close the new window early and
    // judge the new score.
    Stop(_counting);
    _countsMatches = false;
    _score = CountChipsToBeConsumed();
    if (FindItem())
        Start(Praise());
    else
        _counting = Start(CountCascade());
}

int ComplimentSystem::CountChipsToBeConsumed() const
{
    return int(std::ranges::count_if(_gridSystem->GetCells(GridArea::CurrentZone),
        [](const auto& cell) { return cell->GetChip() && cell->GetChip()->Impacts.WillBeConsumed(); }));
}

const ComplimentSystem::PresenterItem* ComplimentSystem::FindItem() const
{
    // Walks down from the highest threshold: with 5, 10 and 20, a score of 12 gives the item for
    // 10. An item without templates is passed over, so a lower one can stand in for it.
    for (const auto& item : std::views::reverse(_presentersMap))
        if (item.ScoreToShow <= _score && !item.Presenters.empty())
            return &item;
    return nullptr;
}

Engine::Routine ComplimentSystem::CountCascade()
{
    _countsMatches = true;
    co_await Engine::Seconds(_complimentDelay);
    _countsMatches = false;
    if (FindItem())
        Start(Praise());
}

Engine::Routine ComplimentSystem::Praise()
{
    _isPresenting = true;
    OnPlay.Raise();
    co_await Engine::Seconds(_delay);
    // An item was found before this routine was started, and the score has not moved since:
    // OnMoveSucceed returns early while presenting, and the counting window is closed.
    const auto& templates = FindItem()->Presenters;
    const auto& chosen = templates[size_t(Engine::Random::Range(0, int(templates.size())))];
    const Engine::Ref compliment(_instantiator->Instantiate(*chosen, &GetObject(), Engine::Placement::KeepLocal));
    if (const auto item = compliment->Get<IComplimentItem>())
        co_await item->Play();
    _instantiator->DisposeGameObject(compliment);
    // _isPresenting stays set through this pause, so a move made during it earns no compliment.
    co_await Engine::Seconds(_nextComplimentDelay);
    _isPresenting = false;
}

}
