/*
 * Declares the controller that creates the rows of the tasks, plays their claims and switches the
 * two buttons of the panel. The rows hang in two containers but are kept in one list, so a claimed
 * task is found whichever container shows it.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "engine/Asset.h"
#include "engine/Routine.h"

#include <vector>

namespace Morvane::Core {
class Instantiator;
}

namespace Morvane::Engine {
class Button;
}

namespace Morvane::Game {

class BaseDailyTask;
class DailyTasksSystem;
class DailyTaskViewComponent;
class DailyTaskViewFactory;
class PurchasedRewardsFlight;

/// Lists the tasks of the day, and lets the player take their rewards, one by one or all together.
class DailyTasksPanelController final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<DailyTasksPanelController>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnWake() override;
    void OnEnabled() override;

    void AddRow(BaseDailyTask& task, Engine::SceneObject& parent);
    void OnRewardClaimed(BaseDailyTask& task);
    Engine::Routine PresentReward(Engine::Ref<DailyTaskViewComponent> row);
    void ShowOpenTasksFirst();
    void UpdateButtons();

    Engine::AssetRef<DailyTaskViewFactory> _dailyTaskViewFactory;
    Engine::Ref<Engine::SceneObject> _dailyQuestContainer;
    Engine::Ref<Engine::SceneObject> _mainQuestContainer; ///< for the task that asks for all others
    Engine::Ref<Engine::Button> _receiveAllTasksButton;
    Engine::Ref<Engine::Button> _closePopupButton;
    Engine::Ref<PurchasedRewardsFlight> _rewardsFlight;

    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::Ref<DailyTasksSystem> _dailyTasksSystem;
    // In order of creation: the main task, then the open ones, then those already received when
    // the panel woke. ShowOpenTasksFirst moves the scene objects and leaves this list as it is.
    std::vector<Engine::Ref<DailyTaskViewComponent>> _rows;
    // Changed only by PresentReward; above 0 it keeps the closing button off and the button for
    // all on.
    int _flyingRewardsCount = 0;
};

}
