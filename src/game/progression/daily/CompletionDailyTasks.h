#pragma once

#include "game/progression/daily/LevelDailyTask.h"
#include "match3/levels/CurrentLevelInfo.h"

namespace Morvane::Game {

/// Asks for won levels.
class LevelsCompleteDailyTaskData final : public BaseDailyTaskData {
public:
    std::shared_ptr<BaseDailyTask> CreateTask(Core::Instantiator& instantiator) const override;
};

/// Asks for the day's other tasks: so many of them there are each day.
class TasksCompleteDailyTaskData final : public BaseDailyTaskData {
public:
    std::shared_ptr<BaseDailyTask> CreateTask(Core::Instantiator& instantiator) const override;
};

class LevelsCompleteDailyTask final : public LevelDailyTask {
private:
    std::shared_ptr<Engine::Object> CreateAgent(Core::Instantiator& level) override;
    void OnLevelSucceeded() { Count(1); }
};

class TasksCompleteDailyTask final : public BaseDailyTask {
public:
    /// From now on this other task counts.
    void Follow(BaseDailyTask& task) { task.TaskCompleted.Add(this, &TasksCompleteDailyTask::OnTaskCompleted); }

private:
    void OnTaskCompleted() { Count(1); }
};

}
