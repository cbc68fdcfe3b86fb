/*
 * Checks a running game against rules that hold for whatever the player does. Watch runs whenever
 * the game signals Stepped and catches what is gone a moment later, such as unpaid items and
 * double matches; Judge runs after a whole step of the player and looks at the state as it is
 * then. Both gather faults in one list, which Judge hands over and empties. Most rules about time
 * work alike: a stored clock time moves on while all is well, and a fault is due once it lies too
 * far back.
 */
#include "player/GameRules.h"

#include "core/state/items/CountedItem.h"
#include "core/state/items/InstanceContainers.h"
#include "engine/fsm/Fsm.h"
#include "game/progression/quests/QuestManager.h"
#include "match3/board/GridSystem.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/IChipPresenter.h"
#include "match3/board/stabilization/FieldStabilizationSystem.h"
#include "match3/levels/LevelPack.h"
#include "match3/levels/LevelSystem.h"
#include "match3/levels/completion/ILevelCompletionRule.h"
#include "match3/levels/requirements/LimitationsSystem.h"
#include "match3/levels/requirements/MovesLimitationInstance.h"
#include "match3/rules/matching/Match.h"
#include "match3/rules/matching/MatchSystem.h"
#include "player/Sight.h"

#include <algorithm>
#include <array>

namespace Morvane {

namespace {

    /// The game goes on after them, but the player has lost or won something.
    constexpr std::array GraveWarnings { "The quest was done for nothing", "Strange behaviour" };

    /// Of the open level, for each of its limits.
    std::vector<int> FindRemainingMoves()
    {
        std::vector<int> found;
        if (const auto limitations = PlayedGame::Find<Match3::LimitationsSystem>("scenes/match3"))
            for (const auto& limitation : limitations->GetLimitations())
                if (const auto* moves = dynamic_cast<const Match3::MovesLimitationInstance*>(limitation.get()))
                    found.push_back(moves->GetRemainingMoves());
        return found;
    }

    bool IsDrawnElsewhere(const Match3::ChipComponent& chip, const Match3::CellComponent& cell)
    {
        constexpr float Tolerance = 0.05f; ///< of a cell
        const auto view = chip.GetPresenter();
        if (!view)
            return false;
        const auto way = view->GetViewObject().GetTransform().GetPosition() - cell.GetTransform().GetPosition();
        return way.Flat().Length() > Tolerance;
    }

}

double GameRules::GetSecondsSince(double time) { return Engine::Clock::GetTime() - time; }

// Puts different things into one map: items under their ids, quests that have become active under
// their asset paths with the state as a number, and the level. JudgeWayOn tells quests from items
// by the slash in the path.
GameRules::Possessions GameRules::Count()
{
    Possessions counted;
    if (const auto items = PlayedGame::Find<Core::CountedItemInstanceContainer>("scenes/global"))
        for (const auto& item : items->GetInstances())
            if (item->GetItem().GetId() != "Moves") // which belong to a level
                counted[item->GetItem().GetId()] = item->GetCount();
    if (const auto quests = PlayedGame::Find<Game::QuestManager>("scenes/global"))
        for (const auto& quest : quests->GetQuests())
            if (quest->GetState() != Game::Quest::QuestState::NotActive)
                counted[quest->GetAsset()->GetPath()] = int(quest->GetState());
    if (const auto levels = PlayedGame::Find<Match3::LevelSystem>("scenes/global")) {
        const auto& level = levels->GetCurrentLevelReference();
        // Counts from one, so index 4 gives 5. Without a pack for the level there is no such
        // entry.
        if (const auto pack = levels->FindLevelPack(level))
            counted["level"] = *pack->FindLevelIndex(level) + 1;
        counted[AllLevels] = !levels->IsNextLevelAvailable();
    }
    return counted;
}

std::vector<GameRules::Fault> GameRules::Judge(const PlayerStep& step)
{
    ++_steps;
    for (const auto& entry : _game.TakeLog())
        if (entry.Level == Engine::LogLevel::Error ||
            std::ranges::any_of(GraveWarnings, [&](const char* warning) { return entry.Text.starts_with(warning); }))
            Report("log: " + entry.Text + " [" + entry.Context + "]");
    // A gift changes the items with no payment or reward to match, so what Watch has reported
    // during this step is dropped. The text must begin as the one in Watch does.
    if (step.Done == PlayerStep::Kind::Give)
        std::erase_if(_faults, [](const Fault& fault) { return fault.Text.starts_with("nobody has paid"); });
    CompareWithBefore();
    JudgeWayOn();
    JudgeTouch();
    JudgeReach();
    JudgeCounters();
    JudgeMoves();
    JudgeBoard();
    return std::exchange(_faults, {});
}

void GameRules::Watch()
{
    for (auto& change : _ledger.Check())
        Report("nobody has paid or received this: " + change);
    WatchMatches();
    // Taken in every frame rather than after a step, because JudgeBoard measures from it how long
    // the views of chips have had to settle.
    if (!Sight::IsBoardAtRest())
        _unrestTime = Engine::Clock::GetTime();
}

void GameRules::WatchMatches()
{
    // Only cells of the same frame are compared; a cell may well be matched again later, with
    // another chip in it.
    _matchedCells.clear();
    const auto matches = PlayedGame::Find<Match3::MatchSystem>("scenes/match3");
    // Subscribes once for each match system. Without this return every frame would begin a new
    // subscription.
    if (matches == _matches)
        return;
    _matches = matches;
    if (!_matches)
        return;
    // If one match covers (2, 3) to (4, 3) and another (4, 3) to (4, 5) in the same frame, the
    // second finds (4, 3) in the list and is reported.
    _matched = _matches->MatchPerformed.Add([this](const Match3::Match& match) {
        for (const auto place : match.GetPositions()) {
            if (std::ranges::find(_matchedCells, place) != _matchedCells.end())
                Report("a chip is matched twice");
            _matchedCells.push_back(place);
        }
    });
}

void GameRules::CompareWithBefore()
{
    // Waits until the home scene has its quests, since the possessions may not be complete before.
    // The exchange below then empties _before, so the comparison is made once.
    if (_before.empty() || !PlayedGame::Find<Game::QuestManager>("scenes/home"))
        return;
    const auto now = Count();
    for (const auto& [name, count] : std::exchange(_before, {})) {
        // What is missing now counts as 0, so 120 before and no entry now gives "120 -> 0". Gains
        // are not reported.
        const auto found = now.find(name);
        const int has = found == now.end() ? 0 : found->second;
        if (has < count && name != "Lives") // leaving a level costs one
            Report("lost with the restart: " + name + " " + std::to_string(count) + " -> " + std::to_string(has));
    }
}

std::vector<std::string> GameRules::ListPlaces()
{
    std::vector<std::string> places;
    // States of machines are listed for each scene, but the path of a scene only if its last root
    // is active.
    for (const auto* scene : Engine::World::Current().GetScenes()) {
        for (const auto& root : scene->GetRoots())
            for (const auto& machine : root->GetAllInChildren<Engine::Fsm>(Engine::Inactive::Skipped))
                if (const auto* state = machine->GetState(); state && !state->Name.empty())
                    places.push_back(machine->GetObject().GetName() + ':' + state->Name);
        // Others have only been loaded ahead.
        if (!scene->GetPath().empty() && !scene->GetRoots().empty() && scene->GetRoots().back()->IsActive())
            places.push_back(scene->GetPath());
    }
    return places;
}

/// A popup that comes and goes is no progress.
std::string GameRules::DescribePlace()
{
    std::string description;
    for (const auto& place : ListPlaces())
        if (!place.starts_with("popups/"))
            description += place + ' ';
    return description;
}

void GameRules::JudgeWayOn()
{
    // One string stands for how far he is: places, quest states, the level and the remaining
    // moves. Any difference counts as progress, even a step back. Plain items are left out, or
    // buying something would pass for a way on.
    std::string progress = DescribePlace();
    for (const auto& [name, count] : Count())
        if (name.find('/') != name.npos || name == "level")
            progress += std::to_string(count) + ' ';
    for (const int moves : FindRemainingMoves())
        progress += std::to_string(moves) + ' ';
    if (progress != std::exchange(_progress, progress)) {
        _progressTime = Engine::Clock::GetTime();
        ++_progressCount;
    }
    // Follows the steps until nothing has changed for 120 seconds, then stays. It thus marks the
    // last step before the doubt began.
    if (!IsInDoubt())
        _doubtStep = _steps;
    // Due after 120 + 1800 = 1920 seconds without change, unless all levels are won. Only then is
    // Count called for it, as the time is tested first.
    if (GetSecondsSince(_progressTime) < SecondsOfPlay + SecondsInEarnest || Count()[AllLevels])
        return;
    // Does not use Report, which would give the current step instead of the one where the doubt
    // began. Setting the time anew puts the next such fault another 1920 seconds away, without
    // counting as progress.
    _faults.push_back({ _doubtStep, std::string(NoWayOn) + ": " + DescribePlace() });
    _progressTime = Engine::Clock::GetTime();
}

void GameRules::JudgeTouch()
{
    const auto things = Sight::FindThings();
    // One thing that can be reached at its center is enough.
    if (std::ranges::any_of(things, [](const auto& thing) { return Sight::IsInReach(thing, thing.Center); }))
        _touchTime = Engine::Clock::GetTime();
    if (GetSecondsSince(_touchTime) < SecondsWithoutTouch)
        return;
    Report("nothing can be touched: " + DescribePlace());
    _touchTime = Engine::Clock::GetTime();
}

void GameRules::JudgeReach()
{
    const auto things = Sight::FindThingsOutOfReach();
    // The time belongs to all such things together: it runs on while any is out of reach, even if
    // they change, and is forgotten as soon as none is.
    if (things.empty())
        return _reachLostTime.reset();
    if (!_reachLostTime)
        _reachLostTime = Engine::Clock::GetTime();
    if (GetSecondsSince(*_reachLostTime) < SecondsOutOfReach)
        return;
    Report("out of reach: " + things.front().GetName());
    _reachLostTime.reset();
}

void GameRules::JudgeCounters()
{
    const auto items = PlayedGame::Find<Core::CountedItemInstanceContainer>("scenes/global");
    if (!items)
        return;
    // A won level has paid, and shows it at its end.
    const auto level = PlayedGame::Find<Match3::ILevelCompletionRule>("scenes/match3");
    // Forgets the times as well, so that counters get the full delay again after the level.
    if (level && level->GetState() == Match3::LevelCompletionState::Succeeded)
        return _wrongCounters.clear();
    for (const auto& item : items->GetInstances()) {
        const int count = item->GetShownCount();
        const auto& name = item->GetItem().GetId();
        // A wish takes its price when it is fulfilled, but shows it as paid from the start.
        const bool isForWish = !item->IsSpendingPossible(item->GetCount());
        // An item that does not allow its whole count to be spent may show any other number, as
        // long as it is not negative.
        if (count == item->GetCount() || (isForWish && count >= 0) || name == "Moves") {
            _wrongCounters.erase(name);
            continue;
        }
        // Keeps the time of the first difference if there is one already. A counter that is wrong
        // from second 100 on is reported at 160, and again at 220 if it still is; one right value
        // in between erases the entry.
        const auto since = _wrongCounters.try_emplace(name, Engine::Clock::GetTime()).first;
        if (GetSecondsSince(since->second) < SecondsOfFlight)
            continue;
        Report("the counter shows " + std::to_string(count) + " in place of " + std::to_string(item->GetCount()) + ' ' +
            name);
        since->second = Engine::Clock::GetTime();
    }
}

void GameRules::JudgeMoves()
{
    if (std::ranges::any_of(FindRemainingMoves(), [](int moves) { return moves < 0; }))
        Report("more moves were made than there are");
}

void GameRules::JudgeBoard()
{
    const auto grid = PlayedGame::Find<Match3::GridSystem>("scenes/match3");
    const bool isAtRest = Sight::IsBoardAtRest();
    // Without a board the time moves on too, so a level that opens gets its full 60 seconds.
    if (!grid || isAtRest)
        _restTime = Engine::Clock::GetTime();
    if (GetSecondsSince(_restTime) > SecondsWithoutRest) {
        Report("the board does not come to rest");
        _restTime = Engine::Clock::GetTime();
    }
    // While the board is in motion, busy cells and moving chips are to be expected, so the cells
    // are only examined at rest.
    if (!grid || !isAtRest)
        return;
    for (const auto& cell : grid->GetCells()) {
        const auto& position = cell->GetGridPosition();
        const auto name = " at " + std::to_string(position.X) + ", " + std::to_string(position.Y);
        if (cell->Processes.GetCount() > 0 || !cell->Impacts.GetScheduled().empty())
            Report("the board rests, but a cell is busy" + name + ": " + cell->GetDebugStateDescription());
        const auto chip = cell->GetChip();
        if (chip && chip->Movement.IsMoving())
            Report("the board rests, but a chip moves" + name);
        // Views may still glide into place when the board has just come to rest, so they get one
        // second from the last frame of unrest.
        if (chip && GetSecondsSince(_unrestTime) > SecondsToSettle && IsDrawnElsewhere(*chip, *cell))
            Report("a chip is drawn beside its cell" + name);
    }
}

}
