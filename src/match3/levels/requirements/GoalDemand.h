/*
 * Serves three interfaces from one set of goals. It stores no progress of its own, only a subset
 * of the goals made in `Init`, and passes their changes on as `ZoneGoalsChanged`.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "match3/levels/IChipGoals.h"
#include "match3/levels/IZoneGoals.h"
#include "match3/levels/requirements/Requirement.h"
#include "match3/rules/IGoalDemand.h"

namespace Morvane::Match3 {

class ChipConsumptionRequirementInstance;
class GridSystem;
class IGoalsSystem;

/// Tells the board what the level's goals still want from it.
class GoalDemand final : public Core::BaseBehaviour,
                         public Core::IInjectable,
                         public Core::IInitable,
                         public IGoalDemand,
                         public IChipGoals,
                         public IZoneGoals {
public:
    float GetCellRatio(const CellComponent& cell) const override;
    Engine::Ref<ChipTag> GetCollectedTag() const override;
    int GetRequiredCount(const ChipTag& tag) const override;
    // Goals for `excludedTag` itself don't count; tags are compared by address.
    bool IsChipNeeded(const ChipComponent& chip, const ChipTag& excludedTag) const override;
    bool HasTargetsIn(Engine::RectInt area) override;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;

    // Raised for a change of any goal, whether or not it affects a zone; `HasTargetsIn` then has
    // to be asked again.
    void OnGoalChanged() { ZoneGoalsChanged.Raise(); }

    Engine::Ref<GridSystem> _gridSystem;
    Engine::Ref<IGoalsSystem> _goalsSystem;
    // Filled in the order of the goals, which matters to `GetCollectedTag`.
    std::vector<Engine::Ref<ChipConsumptionRequirementInstance>>
        _collectingGoals; ///< those of the goals that collect chips
};

}
