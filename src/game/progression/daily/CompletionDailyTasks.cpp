/*
 * Makes the tasks that count won levels and completed daily tasks. The first gets its events from
 * an agent created with the level's instantiator; the second needs no level and counts
 * TaskCompleted of the tasks handed to its Follow.
 */
#include "game/progression/daily/CompletionDailyTasks.h"

#include "core/app/di/Instantiator.h"
#include "engine/TypeBuilder.h"
#include "match3/levels/completion/LevelSuccessAgent.h"

namespace Morvane::Game {

REGISTER_TYPE(LevelsCompleteDailyTaskData);
REGISTER_TYPE(TasksCompleteDailyTaskData);
REGISTER_TYPE(LevelsCompleteDailyTask);
REGISTER_TYPE(TasksCompleteDailyTask);

std::shared_ptr<BaseDailyTask> LevelsCompleteDailyTaskData::CreateTask(Core::Instantiator& instantiator) const
{
    return instantiator.InstantiateObject<LevelsCompleteDailyTask>();
}

std::shared_ptr<BaseDailyTask> TasksCompleteDailyTaskData::CreateTask(Core::Instantiator& instantiator) const
{
    return instantiator.InstantiateObject<TasksCompleteDailyTask>();
}

std::shared_ptr<Engine::Object> LevelsCompleteDailyTask::CreateAgent(Core::Instantiator& level)
{
    const auto agent =
        level.InstantiateObject<Match3::LevelSuccessAgent>(Match3::LevelSucceededEventReceivingOrder::LevelSystem);
    // Subscribed before the agent is handed back; a success adds one.
    agent->LevelSucceeded.Add(this, &LevelsCompleteDailyTask::OnLevelSucceeded);
    return agent;
}

}
