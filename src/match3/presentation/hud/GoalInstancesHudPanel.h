#pragma once

#include "match3/presentation/hud/GoalInstancesPanel.h"

namespace Morvane::Match3 {

/// The same in at most two rows of two, each number of goals with a layout of its own. More than four are not shown.
class GoalInstancesHudPanel final : public GoalInstancesPanel {
public:
    static void Describe(Engine::TypeBuilder<GoalInstancesHudPanel>& type);

private:
    void Init() override;

    Engine::Ref<Engine::SceneObject> _presentersContainerOneGoal;
    Engine::Ref<Engine::SceneObject> _presentersContainerTwoGoals;
    Engine::Ref<Engine::SceneObject> _presentersContainerFourGoalFirstRow;
    Engine::Ref<Engine::SceneObject> _presentersContainerFourGoalSecondRow;
};

}
