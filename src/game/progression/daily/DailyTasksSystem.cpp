/*
 * Keeps the player's daily tasks together with one further task that follows them. Sync restores
 * both and the day they belong to; OnSaveGroupLoaded then drops what is no longer offered, calls
 * BeginDay if a new set is due, and lets the further task follow the list. Nothing here watches
 * the clock, so a new set is begun only after a save has been loaded. Claims go through
 * ClaimReward, which gives the reward and raises RewardClaimed.
 */
#include "game/progression/daily/DailyTasksSystem.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/state/State.h"
#include "core/state/items/InstanceContainers.h"
#include "core/state/saves/SaveGroup.h"
#include "core/util/RandomUtils.h"
#include "engine/TypeBuilder.h"

#include <algorithm>

namespace Morvane::Game {

REGISTER_TYPE(DailyTasksSystem);

void DailyTasksSystem::Describe(Engine::TypeBuilder<DailyTasksSystem>& type)
{
    type.Base<ObjectSynchronizationFactory>()
        .Field("_tasksCompleteData", &DailyTasksSystem::_tasksCompleteData)
        .Field("_tasksDataPool", &DailyTasksSystem::_tasksDataPool);
}

void DailyTasksSystem::InjectDependencies(Core::DependencyContainer& container)
{
    ObjectSynchronizationFactory::InjectDependencies(container);
    container.Resolve(_saveGroup, _productPacks);
}

void DailyTasksSystem::Init()
{
    _saveGroup->RegisterSynchronizable("DailyTasksSystem", *this);
    _saveGroup->Loaded.Add(this, &DailyTasksSystem::OnSaveGroupLoaded);
}

void DailyTasksSystem::Sync(Core::State& state)
{
    state.Sync("DailyTasks", _tasks, *this);
    std::erase(_tasks, nullptr); // a damaged save may have some
    state.Sync("DailyCompleteTask", _tasksComplete, *this);
    _day.Sync(state, "TasksSaveActualDate");
}

// From day to day

void DailyTasksSystem::OnSaveGroupLoaded()
{
    // Comes before the test for an empty list, so that a save whose tasks have all left the pool
    // begins a new day at once.
    RemoveTasks([this](const Task& task) { return !IsOffered(task->GetData()); });
    if (_day.IsOver() || _tasks.empty() || !_tasksComplete || _tasksComplete->GetData() != _tasksCompleteData)
        BeginDay();
    for (const auto& task : _tasks)
        dynamic_cast<TasksCompleteDailyTask&>(*_tasksComplete).Follow(*task);
}

/// Saves of earlier versions may also hold a reward for all tasks of an earlier day.
bool DailyTasksSystem::IsOffered(const Engine::AssetRef<BaseDailyTaskData>& data) const
{
    return data == _tasksCompleteData || std::ranges::find(_tasksDataPool, data) != _tasksDataPool.end();
}

void DailyTasksSystem::BeginDay()
{
    // Rewards not yet claimed outlive the day, so the list can be longer than the required count.
    RemoveTasks([](const Task& task) { return !task->IsRewardWaiting(); });
    if (_tasksComplete)
        _instantiator->DisposeObject(*_tasksComplete);
    _tasksComplete = CreateTask(_tasksCompleteData);

    Core::RandomUtils::ShuffleInCycle(_tasksDataPool);
    // Each entry of the shuffled pool is used once before any is repeated: with 3 in the pool and
    // 5 required, the first 3 tasks take one entry each and the last 2 are drawn at random. An
    // empty pool adds no tasks, as there would be nothing to draw from.
    const auto count = _tasksDataPool.empty() ? 0 : size_t(_tasksCompleteData->GetRequiredCount());
    for (size_t i = 0; i < count; ++i)
        _tasks.push_back(CreateTask(i < _tasksDataPool.size()
                ? _tasksDataPool[i]
                : _tasksDataPool[size_t(Engine::Random::Range(0, int(_tasksDataPool.size())))]));
    _day.Begin();
}

DailyTasksSystem::Task DailyTasksSystem::CreateTask(const Engine::AssetRef<BaseDailyTaskData>& data) const
{
    auto task = data->CreateTask(*_instantiator);
    task->SetData(data);
    return task;
}

template <class Condition>
void DailyTasksSystem::RemoveTasks(Condition condition)
{
    // std::erase_if asks exactly once for each element, so a removed task is disposed of once,
    // while the list still holds it.
    std::erase_if(_tasks, [&](const Task& task) {
        const bool isToGo = condition(task);
        if (isToGo)
            _instantiator->DisposeObject(*task);
        return isToGo;
    });
}

// Rewards

bool DailyTasksSystem::ContainsRewards() const
{
    return std::ranges::any_of(_tasks, [](const Task& task) { return task->IsRewardWaiting(); });
}

void DailyTasksSystem::ClaimReward(BaseDailyTask& task)
{
    if (!task.IsRewardWaiting())
        return;
    // Marked before the reward is given, so that whoever is called by the gift or by RewardClaimed
    // already finds it received.
    task.SetRewardReceived();
    _productPacks->GetInstance(task.GetData()->GetReward())->GiveForFree();
    RewardClaimed.Raise(task);
}

void DailyTasksSystem::ClaimAllCompletedTasks()
{
    ClaimReward(*_tasksComplete);
    for (const auto& task : _tasks)
        ClaimReward(*task);
}

}
