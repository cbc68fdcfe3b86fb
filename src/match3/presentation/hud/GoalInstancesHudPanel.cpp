/*
 * Places the views of the goals into containers chosen by their number, once, during Init.
 */
#include "match3/presentation/hud/GoalInstancesHudPanel.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(GoalInstancesHudPanel);

void GoalInstancesHudPanel::Describe(Engine::TypeBuilder<GoalInstancesHudPanel>& type)
{
    type.Base<GoalInstancesPanel>()
        .Field("_presentersContainerOneGoal", &GoalInstancesHudPanel::_presentersContainerOneGoal)
        .Field("_presentersContainerTwoGoals", &GoalInstancesHudPanel::_presentersContainerTwoGoals)
        .Field("_presentersContainerFourGoalFirstRow", &GoalInstancesHudPanel::_presentersContainerFourGoalFirstRow)
        .Field("_presentersContainerFourGoalSecondRow", &GoalInstancesHudPanel::_presentersContainerFourGoalSecondRow);
}

void GoalInstancesHudPanel::Init()
{
    const auto& goals = GetRequirementInstances();
    // Three goals share the layout of four: two in its first row, one in its second. With one or
    // two goals the second row is not touched.
    const auto& firstRow = goals.size() == 1 ? _presentersContainerOneGoal
        : goals.size() == 2                  ? _presentersContainerTwoGoals
                                             : _presentersContainerFourGoalFirstRow;
    // Five goals give no views at all, not the first four.
    if (goals.size() <= 4)
        for (size_t i = 0; i < goals.size(); ++i)
            AddView(*goals[i], i < 2 ? *firstRow : *_presentersContainerFourGoalSecondRow);
}

}
