#pragma once

#include "core/app/di/IInitable.h"
#include "core/state/ISynchronizable.h"
#include "core/state/ObjectSynchronizationFactory.h"
#include "game/progression/daily/CompletionDailyTasks.h"
#include "game/progression/daily/GivenDay.h"

#include <memory>
#include <vector>

namespace Morvane::Core {
class ProductPackInstanceContainer;
class SaveGroup;
}

namespace Morvane::Game {

/// Has some small goals for the player each day, and one more for reaching them all. They follow him into the levels.
/// A new day begins for them when the game is started; what he has earned with the small ones is kept for him.
class DailyTasksSystem final : public Core::ObjectSynchronizationFactory<BaseDailyTask>,
                               public Core::IInitable,
                               public Core::ISynchronizable {
public:
    using Task = std::shared_ptr<BaseDailyTask>;

    static void Describe(Engine::TypeBuilder<DailyTasksSystem>& type);

    const std::vector<Task>& GetTasks() const { return _tasks; }
    /// The one for all others.
    const Task& GetTasksCompleteTask() const { return _tasksComplete; }

    /// Whether one of the day's tasks, apart from that for all others, has a reward for the player.
    bool ContainsRewards() const;
    /// Gives it at once. Nothing for a task without one.
    void ClaimReward(BaseDailyTask& task);
    void ClaimAllCompletedTasks();

    Engine::Event<BaseDailyTask&> RewardClaimed;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Sync(Core::State& state) override;

    void OnSaveGroupLoaded();
    bool IsOffered(const Engine::AssetRef<BaseDailyTaskData>& data) const;
    void BeginDay();
    Task CreateTask(const Engine::AssetRef<BaseDailyTaskData>& data) const;
    template <class Condition>
    void RemoveTasks(Condition condition);

    Engine::AssetRef<TasksCompleteDailyTaskData> _tasksCompleteData;
    std::vector<Engine::AssetRef<BaseDailyTaskData>> _tasksDataPool;

    Engine::Ref<Core::SaveGroup> _saveGroup;
    Engine::Ref<Core::ProductPackInstanceContainer> _productPacks;
    std::vector<Task> _tasks;
    Task _tasksComplete;
    GivenDay _day; ///< whose tasks these are
};

}
