/*
 * Builds the panel of the daily tasks and keeps its rows and two buttons in step with the claims.
 * OnWake makes the rows, and OnEnabled lets each of them run its progress. A claim, from a row or
 * from the button for all, comes back through RewardClaimed, whose handler plays the flight of
 * that row. The number of running flights decides when the panel can be closed and when the rows
 * are reordered.
 */
#include "game/ui/daily/DailyTasksPanelController.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "engine/ui/Button.h"
#include "game/progression/daily/DailyTasksSystem.h"
#include "game/ui/daily/DailyTaskViewComponent.h"
#include "game/ui/daily/DailyTaskViewFactory.h"
#include "game/ui/items/PurchasedRewardsFlight.h"
#include "game/ui/items/ShowInteractable.h"

#include <algorithm>

namespace Morvane::Game {

REGISTER_TYPE(DailyTasksPanelController);

void DailyTasksPanelController::Describe(Engine::TypeBuilder<DailyTasksPanelController>& type)
{
    type.Field("_dailyTaskViewFactory", &DailyTasksPanelController::_dailyTaskViewFactory)
        .Field("_dailyQuestContainer", &DailyTasksPanelController::_dailyQuestContainer)
        .Field("_mainQuestContainer", &DailyTasksPanelController::_mainQuestContainer)
        .Field("_receiveAllTasksButton", &DailyTasksPanelController::_receiveAllTasksButton)
        .Field("_closePopupButton", &DailyTasksPanelController::_closePopupButton)
        .Field("_rewardsFlight", &DailyTasksPanelController::_rewardsFlight);
}

void DailyTasksPanelController::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_instantiator, _dailyTasksSystem);
}

void DailyTasksPanelController::OnWake()
{
    AddRow(*_dailyTasksSystem->GetTasksCompleteTask(), *_mainQuestContainer);
    auto tasks = _dailyTasksSystem->GetTasks();
    // Open tasks come before received ones, each group in its old order: open A, received B, open
    // C become A, C, B.
    std::ranges::stable_partition(tasks, [](const auto& task) { return !task->IsRewardReceived(); });
    for (const auto& task : tasks)
        AddRow(*task, *_dailyQuestContainer);
    _receiveAllTasksButton->Clicked.Add(_dailyTasksSystem.Get(), &DailyTasksSystem::ClaimAllCompletedTasks);
    _dailyTasksSystem->RewardClaimed.Add(this, &DailyTasksPanelController::OnRewardClaimed);
}

void DailyTasksPanelController::AddRow(BaseDailyTask& task, Engine::SceneObject& parent)
{
    const auto view = _dailyTaskViewFactory->Create(task, *_instantiator, &parent);
    _rows.push_back(view->Get<DailyTaskViewComponent>());
}

void DailyTasksPanelController::OnEnabled()
{
    UpdateButtons();
    for (const auto& row : _rows)
        Start(row->DisplayProgress());
}

void DailyTasksPanelController::OnRewardClaimed(BaseDailyTask& task)
{
    // Rows are matched by the address of their task; a task without a row here is passed over.
    const auto row = std::ranges::find(_rows, &task, [](const auto& each) { return each->GetTask().Get(); });
    if (row != _rows.end())
        Start(PresentReward(*row));
}

/// The player can't leave before the counters show everything.
Engine::Routine DailyTasksPanelController::PresentReward(Engine::Ref<DailyTaskViewComponent> row)
{
    // A count and not a flag, since several claims can overlap: with three rewards in the air, the
    // closing button comes back only when the third has landed.
    ++_flyingRewardsCount;
    UpdateButtons();
    co_await row->DisplayClaim(_rewardsFlight);
    --_flyingRewardsCount;
    UpdateButtons();
    // Rows move only when no flight is left and no reward waits, so none shifts under a running
    // flight.
    if (_flyingRewardsCount == 0 && !_dailyTasksSystem->ContainsRewards())
        ShowOpenTasksFirst();
}

void DailyTasksPanelController::ShowOpenTasksFirst()
{
    // Each received row in turn becomes the last child of its own parent, so these rows end up in
    // the order of _rows: A, B, C with A received become B, C, A.
    for (const auto& row : _rows)
        if (row->GetTask()->IsRewardReceived())
            row->GetObject().SetSiblingIndex(row->GetObject().GetParent()->GetChildren().size() - 1);
}

/// The bag at the button stays bright while something flies into it.
void DailyTasksPanelController::UpdateButtons()
{
    ShowInteractable(*_receiveAllTasksButton, _dailyTasksSystem->ContainsRewards() || _flyingRewardsCount > 0);
    ShowInteractable(*_closePopupButton, _flyingRewardsCount == 0);
}

}
