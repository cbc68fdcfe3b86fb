/*
 * Works out what the goals want on each call, so the answers follow their progress. `Init`
 * subscribes to the goals and picks out the collecting ones, which needs the goals to exist by
 * then. Questions about cells go through each goal's helper, questions about chips through the
 * collecting goals.
 */
#include "match3/levels/requirements/GoalDemand.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "match3/board/GridSystem.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/levels/requirements/ChipConsumptionRequirementInstance.h"
#include "match3/levels/requirements/IGoalsSystem.h"
#include "match3/levels/requirements/RequirementHelper.h"

#include <algorithm>

namespace Morvane::Match3 {

REGISTER_TYPE(GoalDemand);

void GoalDemand::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_gridSystem, _goalsSystem);
}

void GoalDemand::Init()
{
    for (const auto& goal : _goalsSystem->GetGoals()) {
        goal->Changed.Add(this, &GoalDemand::OnGoalChanged);
        if (auto* collecting = dynamic_cast<ChipConsumptionRequirementInstance*>(goal.get()))
            _collectingGoals.emplace_back(collecting);
    }
}

float GoalDemand::GetCellRatio(const CellComponent& cell) const
{
    float ratio = 0;
    // A cell that serves several open goals adds up: ratios of 0.95 and 0.9 give 1.85.
    for (const auto& goal : _goalsSystem->GetGoals())
        if (!goal->IsReachingOrReached())
            if (const auto helper = goal->GetHelper(); helper && helper->IsCellToImpact(cell, nullptr))
                ratio += helper->GetCellModifyingRatio(cell);
    return ratio;
}

Engine::Ref<ChipTag> GoalDemand::GetCollectedTag() const
{
    // Only the first collecting goal is looked at, so there is no tag once it is met or about to
    // be, even while others are open.
    return _collectingGoals.empty() || _collectingGoals.front()->IsReachingOrReached()
        ? nullptr
        : _collectingGoals.front()->GetRequiredChipTag();
}

int GoalDemand::GetRequiredCount(const ChipTag& tag) const
{
    // Progress isn't taken off: goals of 10 and 15 for one tag give 25.
    int count = 0;
    for (const auto& goal : _collectingGoals)
        if (goal->GetRequiredChipTag() == &tag)
            count += goal->GetRequiredCount();
    return count;
}

bool GoalDemand::IsChipNeeded(const ChipComponent& chip, const ChipTag& excludedTag) const
{
    return std::ranges::any_of(_collectingGoals, [&](const auto& goal) {
        return goal->GetRequiredChipTag() != &excludedTag && !goal->IsReachingOrReached() &&
            goal->IsRequirementChip(chip);
    });
}

bool GoalDemand::HasTargetsIn(Engine::RectInt area)
{
    const int size = int(_gridSystem->GetCells(GridArea::CurrentZone).size());
    for (const auto& goal : _goalsSystem->GetGoals()) {
        // Unlike in `GetCellRatio`, a goal about to be reached still takes part until it really is
        // reached.
        const auto helper = goal->IsReached() ? nullptr : goal->GetHelper();
        if (!helper || !goal->GetBaseRequirement().IsUsedForZoneChecking())
            continue;
        // Has room for the whole zone, so that the list doesn't fill up before the search has come
        // to `area`.
        RequirementHelper::Cells cells(size, RequirementHelper::Cells::Items::Unique);
        helper->FindCellsToImpact(nullptr, cells);
        if (cells.Contains([area](const auto& cell) { return area.Contains(cell->GetGridPosition()); }))
            return true;
    }
    return false;
}

}
