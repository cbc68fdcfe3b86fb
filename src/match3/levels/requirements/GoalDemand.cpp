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
    _gridSystem = container.Resolve<GridSystem>();
    _goalsSystem = container.Resolve<IGoalsSystem>();
}

void GoalDemand::Init()
{
    for (const auto& goal : _goalsSystem->GetGoals())
        goal->Changed.Add(this, &GoalDemand::OnGoalChanged);
}

float GoalDemand::GetCellRatio(const CellComponent& cell) const
{
    float ratio = 0;
    for (const auto& goal : _goalsSystem->GetGoals())
        if (!goal->IsReachingOrReached())
            if (const auto helper = goal->GetHelper(); helper && helper->IsCellToImpact(cell, nullptr))
                ratio += helper->GetCellModifyingRatio(cell);
    return ratio;
}

std::vector<ChipConsumptionRequirementInstance*> GoalDemand::GetCollectingGoals() const
{
    std::vector<ChipConsumptionRequirementInstance*> found;
    for (const auto& goal : _goalsSystem->GetGoals())
        if (auto* collecting = dynamic_cast<ChipConsumptionRequirementInstance*>(goal.get()))
            found.push_back(collecting);
    return found;
}

Engine::Ref<ChipTag> GoalDemand::GetCollectedTag() const
{
    const auto goals = GetCollectingGoals();
    return goals.empty() || goals.front()->IsReachingOrReached() ? nullptr : goals.front()->GetRequiredChipTag();
}

int GoalDemand::GetRequiredCount(const ChipTag& tag) const
{
    int count = 0;
    for (const auto* goal : GetCollectingGoals())
        if (goal->GetRequiredChipTag() == &tag)
            count += goal->GetRequiredCount();
    return count;
}

bool GoalDemand::IsChipNeeded(const ChipComponent& chip, const ChipTag& excludedTag) const
{
    return std::ranges::any_of(GetCollectingGoals(), [&](const auto* goal) {
        return goal->GetRequiredChipTag() != &excludedTag && !goal->IsReachingOrReached() &&
            goal->IsRequirementChip(chip);
    });
}

bool GoalDemand::HasTargetsIn(Engine::RectInt area)
{
    const int size = int(_gridSystem->GetCells(GridArea::CurrentZone).size());
    for (const auto& goal : _goalsSystem->GetGoals()) {
        const auto helper = goal->IsReached() ? nullptr : goal->GetHelper();
        if (!helper || !goal->GetBaseRequirement().IsUsedForZoneChecking())
            continue;
        RequirementHelper::Cells cells(size, RequirementHelper::Cells::Items::Unique);
        helper->FindCellsToImpact(nullptr, cells);
        if (cells.Contains([area](const auto& cell) { return area.Contains(cell->GetGridPosition()); }))
            return true;
    }
    return false;
}

}
