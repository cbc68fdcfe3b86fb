/*
 * Holds the state of a level between play and its end, as other code sees it through
 * ILevelCompletionRule: ask GetState and IsStable, and listen to LevelCompletionStateChanged. The
 * private handlers feed SetState from the goals, the limitations, the shuffle and the field. Two
 * fields carry the memory between events: the current state and how the limitations ended.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "core/util/CheatPanelCategory.h"
#include "match3/board/BoardOrders.h"
#include "match3/levels/completion/ILevelCompletionRule.h"
#include "match3/levels/requirements/Requirement.h"

#include <memory>
#include <optional>
#include <vector>

namespace Morvane::Core {
class CheatPanel;
}

namespace Morvane::Engine {
class DebugPage;
}

namespace Morvane::Match3 {

class FieldStabilizationSystem;
class IGoalsSystem;
class LimitationsSystem;
class RequirementInstance;
class ShuffleSystem;

/// The level is won with its last goal, also by what falls after the last move, and lost when the moves run out before.
class LevelGoalsAndLimitationsCompletionRule final : public Core::BaseBehaviour,
                                                     public ILevelCompletionRule,
                                                     public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<LevelGoalsAndLimitationsCompletionRule>& type);

    LevelCompletionState GetState() const override { return _state; }
    // Asks the goals alone; limitations do not count here.
    bool IsStable() const override;
    void Deactivate() override;

private:
    using Requirements = std::vector<std::shared_ptr<RequirementInstance>>;
    using ModificationType = Requirement::ModificationType;

    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnabled() override;
    // OnEnabled subscribes again and resets the state, so what happens to the goals in between is
    // not replayed.
    void OnDisabled() override { EndListening(); }

    void Watch();
    // State changes go through here, apart from the silent reset in OnEnabled.
    void SetState(LevelCompletionState state);

    void OnGoalChanged();
    void OnGoalReaching();
    void OnGoalReached();
    void OnLimitationChanged(ModificationType type);
    // Needs _limitationsEnd to be set: an empty one would lead to Succeeding.
    void RunOut();
    void StopWaitingForBoard();
    void OnSettled();
    void OnShuffleFailed();

    const Requirements& GetGoals() const;
    const Requirements& GetLimitations() const;
    void DrawCheats(Engine::DebugPage& page);
    void SetReached(const Requirements& requirements);

    Engine::AssetRef<Core::CheatPanelCategory> _category;
    // The place of OnSettled among the handlers that wait for the field.
    FieldStabilizationOrder _stabilizationOrder;

    Engine::Ref<IGoalsSystem> _goalsSystem;
    Engine::Ref<LimitationsSystem> _limitationsSystem;
    // May be null; then no cheats are drawn.
    Engine::Ref<Core::CheatPanel> _cheatPanel;
    Engine::Ref<ShuffleSystem> _shuffleSystem;
    Engine::Ref<FieldStabilizationSystem> _fieldStabilizationSystem;

    LevelCompletionState _state = LevelCompletionState::NotCompleted;
    /// How the level would end by its limitations alone, once one has run out.
    std::optional<ModificationType> _limitationsEnd;
};

}
