/*
 * Plays levels for a caller: opens one, makes a move and steps the game until the board rests.
 * Each way of opening ends in Open, which waits until cells listen for swipes, settles the board
 * and discards the events so far. While the scene loads, OnLevelOpening fetches the systems that
 * Step and IsCalm rely on. Fast mode swaps the chips' views and switches off screens and services,
 * and is applied again to each level opened.
 */
#include "support/LevelRunner.h"

#include "core/app/services/FrameRateController.h"
#include "core/presentation/popups/PopupSystem.h"
#include "core/presentation/sound/AudioSystemPlayer.h"
#include "core/state/saves/SaveManager.h"
#include "core/state/saves/SaveNotice.h"
#include "engine/graphics/ScreenCover.h"
#include "engine/ui/Canvas.h"
#include "match3/board/GridSystem.h"
#include "match3/board/actions/PlayerActionCollector.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/cell/ICellPresenter.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/IChipPresenter.h"
#include "match3/board/input/CommandExecutionQueue.h"
#include "match3/board/stabilization/FieldStabilizationSystem.h"
#include "match3/levels/ILevelTimer.h"
#include "match3/levels/Level.h"
#include "match3/levels/completion/ILevelCompletionRule.h"
#include "match3/presentation/CellExplosionHighlightPresenter.h"
#include "match3/presentation/TilemapFader.h"
#include "match3/rules/shuffle/ShuffleSystem.h"
#include "support/Board.h"
#include "support/RunnerLevels.h"

#include <algorithm>
#include <utility>

namespace Morvane::Match3 {

namespace {

    /// Two minutes of the game: a board that moves for longer will never rest.
    constexpr int LongestWait = 2 * 60 * 60;

    /// For boards that stay as they are drawn.
    class NoShuffleRules final : public ShuffleBaseRules {
        // The answer is the same for any field, so a drawn board without moves keeps its chips
        // where they are.
        bool IsShuffleNeeded(const ShuffleAttempt::Services&, ShuffleMode) const override { return false; }
    };

}

LevelRunner::LevelRunner()
    : _opening(_game.LevelOpening.Add([this](Core::DependencyContainer& level) { OnLevelOpening(level); }))
{
}

// Levels

void LevelRunner::OpenFilled(Engine::Vector2Int size, int seed, int colors)
{
    Open(RunnerLevels::MakeFilled(size, seed, colors));
}

void LevelRunner::OpenDrawn(const std::vector<std::string>& rows)
{
    const auto level = RunnerLevels::MakeDrawn(rows);
    _isDrawn = true;
    // Resets the flag even when Open throws, so that the next level gets its usual shuffle rules.
    const Core::Token opened([this] { _isDrawn = false; });
    Open(level);
}

void LevelRunner::OpenNamed(const std::string& name, std::optional<int> seed)
{
    const std::string path = "match3/levels/" + name;
    const auto level = Engine::AssetStore::Current().Load<Level>(path);
    if (!level)
        throw Engine::ArgumentError("there is no level '" + name + "'");
    const auto own = level->GetRandomSeeds();
    // The asset is shared through the store, so its own seeds are put back on leaving, also after
    // an exception.
    const Core::Token restore([&] { SetField(*level, "_randomSeeds", own); });
    if (seed)
        SetField(*level, "_randomSeeds", std::vector { *seed });
    // A seed of 7 makes 7 the level's single seed and also seeds the game's dice. Without one, the
    // level keeps its seeds and the dice get 1.
    Open(LevelReference(path), seed.value_or(1));
}

void LevelRunner::OnLevelOpening(Core::DependencyContainer& level)
{
    // The events must be listened to first, so that each cause is noted before its effects.
    _events.Listen(level);
    _popups = level.Resolve<Core::PopupSystem>();
    _commands = level.Resolve<CommandExecutionQueue>();
    _stabilization = level.Resolve<FieldStabilizationSystem>();
    _completion = level.Resolve<ILevelCompletionRule>();
    if (_isDrawn)
        SetField(*level.Resolve<ShuffleSystem>(), "_currentShuffleRules",
            Engine::AssetRef<ShuffleBaseRules>(std::make_shared<NoShuffleRules>()));
}

void LevelRunner::Open(const LevelReference& level, int seed)
{
    // Until the new board is ready there is none, so a failed opening doesn't leave the last
    // level's grid behind.
    _grid = nullptr;
    _game.OpenLevel(level, uint32_t(seed));
    const auto grid = Find<GridSystem>();
    // A swipe raised before the cell has a listener would be lost.
    const auto isTouchable = [&] { return !grid->GetCells().front()->GetPresenter()->CellSwiped.IsEmpty(); };
    for (int steps = 0; !isTouchable(); ++steps) {
        if (steps > LongestWait)
            throw Engine::InvalidOperationError("the level does not begin");
        Step();
    }
    // What happens while the board first comes to rest is not the player's doing, so its events
    // are thrown away.
    Settle();
    _events.Take();
    _grid = grid;
    _screens.clear();
    std::erase(_switchedOff, nullptr); // what went with the last level
    for (const auto& root : _grid->GetObject().GetScene()->GetRoots())
        for (const auto& canvas : root->GetAllInChildren<Engine::Canvas>(Engine::Inactive::Skipped))
            if (!canvas->GetObject().Get<ILevelTimer>()) // which ends the level
                _screens.push_back(canvas->GetObject());
    SetSurroundings(!_isFast);
}

/// Nobody is there to look at popups.
void LevelRunner::Step()
{
    // Asked before each step, so a stop also ends the long waits in Open and Settle.
    if (IsStopped())
        throw Engine::InvalidOperationError("stopped");
    _game.Step();
    if (_popups->GetCurrentPopup())
        _popups->HideAll();
}

void LevelRunner::SetFast(bool isFast)
{
    _isFast = isFast;
    // Before a level is open the grid is null: then just the templates change, and Open sees to
    // the surroundings later.
    _views.SetEnabled(isFast, _grid.Get());
    SetSurroundings(!isFast);
}

void LevelRunner::SetSurroundings(bool areThere)
{
    // The list holds what SwitchOff itself disabled, so services that were off for other reasons
    // stay off.
    if (areThere)
        for (const auto& service : std::exchange(_switchedOff, {}))
            if (service)
                service->SetEnabled(true);
    for (const auto& screen : _screens)
        if (screen)
            screen->SetActive(areThere);
    if (!areThere && _grid)
        SwitchOff<Core::AudioSystemPlayer, Core::FrameRateController, Core::SaveManager, Core::SaveNotice,
            Engine::Canvas, Engine::ScreenCover, CellExplosionHighlightPresenter, TilemapFader>();
}

template <class... Service>
void LevelRunner::SwitchOff()
{
    const auto switchOff = [this](const auto& services) {
        // Skipping disabled services also keeps those from an earlier level in the list just once.
        for (const auto& service : services)
            if (service->IsEnabled()) {
                service->SetEnabled(false);
                _switchedOff.push_back(service);
            }
    };
    const auto& world = Engine::World::Current();
    // The kept scene is not left to GetScenes but named here, since services live there too.
    std::vector<const Engine::Scene*> scenes { &world.GetKeptScene() };
    std::ranges::copy(world.GetScenes(), std::back_inserter(scenes));
    for (const auto* scene : scenes)
        for (const auto& root : scene->GetRoots())
            (switchOff(root->GetAllInChildren<Service>()), ...);
}

void LevelRunner::Settle()
{
    // Two calm steps in a row are needed, as a board can rest for one step between two effects.
    // Calm, moving, calm, calm counts 1, 0, 1, 2 and ends after four steps. At least two steps are
    // run, which gives a fresh command time to start.
    for (int calm = 0, steps = 0; calm < 2; ++steps) {
        if (steps > LongestWait)
            throw Engine::InvalidOperationError("the board does not come to rest");
        Step();
        calm = IsCalm() ? calm + 1 : 0;
    }
}

/// A level that is ending goes on until it has ended. A won board is hidden then, and never comes to rest.
bool LevelRunner::IsCalm() const
{
    const auto result = _events.GetResult();
    if (result == LevelResult::Win)
        return true;
    const bool isEnding = _completion->GetState() != LevelCompletionState::NotCompleted;
    // A level that is ending without a result yet is not calm, even on a resting board. After a
    // loss the board must still rest.
    return _stabilization->IsFieldStable() && _commands->IsIdle() && (!isEnding || result);
}

// What the player does

void LevelRunner::Swipe(CellComponent& cell, Direction direction)
{
    auto& presenter = *cell.GetPresenter();
    presenter.CellSwiped.Raise(presenter, Engine::Vector2(GetOffset(direction)));
    Settle();
}

void LevelRunner::Tap(CellComponent& cell)
{
    cell.GetPresenter()->CellTapped.Raise(cell);
    // The chip is looked up after the cell's event, whose handlers may have changed what lies
    // there. An empty cell still gets its own tap.
    if (const auto chip = cell.GetChip(); chip && chip->GetPresenter())
        chip->GetPresenter()->OnTapped();
    Settle();
}

void LevelRunner::DoubleTap(CellComponent& cell)
{
    cell.GetPresenter()->CellDoubleTapped.Raise(cell);
    Settle();
}

void LevelRunner::Play(PlayerAction& action)
{
    // The action is carried out directly, without the presenters' events that Swipe and Tap raise.
    action.Execute();
    Settle();
}

LevelRunner::Actions LevelRunner::FindMoves() const { return Find<PlayerActionCollector>()->CollectPlayerActions(); }

LevelRunner::Actions LevelRunner::FindBestMoves() const
{
    auto actions = FindMoves();
    // Heavier actions come first, and those of equal weight keep the collector's order, so the
    // same list is sorted the same way each time.
    std::ranges::stable_sort(
        actions, [](const auto& first, const auto& second) { return IsHeavier(first.get(), second.get()); });
    return actions;
}

}
