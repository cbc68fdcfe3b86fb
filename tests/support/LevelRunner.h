#pragma once

#include "engine/Vector.h"
#include "match3/board/Direction.h"
#include "support/FastViews.h"
#include "support/HeadlessGame.h"
#include "support/LevelEvents.h"

#include <csignal>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace Morvane::Core {
class PopupSystem;
}

namespace Morvane::Match3 {

class CellComponent;
class CommandExecutionQueue;
class FieldStabilizationSystem;
class GridSystem;
class ILevelCompletionRule;
class PlayerAction;

/// Plays levels without a window. Each gesture is over when the board has settled.
class LevelRunner {
public:
    using Actions = std::vector<std::shared_ptr<PlayerAction>>;

    LevelRunner();

    // Each takes the place of the level before, and throws the reason when its board can't be made.
    /// All cells open, filled with the first so many colours.
    void OpenFilled(Engine::Vector2Int size, int seed, int colors);
    /// These chips, top row first, and no others.
    void OpenDrawn(const std::vector<std::string>& rows);
    /// By the name of its file; the seed takes the place of the level's own.
    void OpenNamed(const std::string& name, std::optional<int> seed = {});

    bool IsOpen() const { return bool(_grid); }
    const GridSystem& GetGrid() const { return *_grid; }
    LevelEvents& GetEvents() { return _events; }
    /// A service of the open level.
    template <class T>
    Core::Resolved<T> Find(Core::BindingId id = {}) const
    {
        return _game.GetLevelContainer().Resolve<T>(id);
    }

    void Swipe(CellComponent& cell, Direction direction);
    void Tap(CellComponent& cell);
    void DoubleTap(CellComponent& cell);
    void Play(PlayerAction& action);
    /// In the order of their collection.
    Actions FindMoves() const;
    /// The heaviest first.
    Actions FindBestMoves() const;

    /// The level stays as it is: whatever is under way or asked for throws. May be called by a signal handler.
    void Stop() { _isStopped = 1; }
    bool IsStopped() const { return _isStopped != 0; }

    /// Chips hold each movement for one step, nothing is shown around the board, all is silent, and nothing is saved.
    void SetFast(bool isFast);

    Engine::Event<>& GetStepped() { return _game.Stepped; }

private:
    void OnLevelOpening(Core::DependencyContainer& level);
    void Open(const LevelReference& level, int seed = 1);
    void Step();
    void Settle();
    bool IsCalm() const;
    void SetSurroundings(bool areThere);
    /// All that are on, in whichever scene.
    template <class... Service>
    void SwitchOff();

    LevelEvents _events;
    HeadlessGame _game;
    FastViews _views;
    volatile std::sig_atomic_t _isStopped = 0;
    bool _isFast = false;
    /// What is drawn around the open level's board: counters, compliments, the pet. No move depends on them.
    std::vector<Engine::Ref<Engine::SceneObject>> _screens;
    /// What plays sounds, fits pictures to the window, lights up cells and saves the game; no move waits for it.
    std::vector<Engine::Ref<Engine::Component>> _switchedOff;
    Engine::Subscription _opening;
    bool _isDrawn = false; ///< the level that is being opened

    // Of the level that was opened last; they are asked in each step.
    Engine::Ref<Core::PopupSystem> _popups;
    Engine::Ref<CommandExecutionQueue> _commands;
    Engine::Ref<FieldStabilizationSystem> _stabilization;
    Engine::Ref<ILevelCompletionRule> _completion;
    Engine::Ref<GridSystem> _grid; ///< none while no level is open
};

}
