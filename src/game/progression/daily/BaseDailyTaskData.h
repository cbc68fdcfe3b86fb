#pragma once

#include "core/app/BaseScriptableObject.h"
#include "core/state/items/ProductPack.h"

#include <memory>
#include <string>

namespace Morvane::Game {

class BaseDailyTask;

/// What a task of the day asks for, and what it brings.
class BaseDailyTaskData : public Core::BaseScriptableObject {
public:
    static void Describe(Engine::TypeBuilder<BaseDailyTaskData>& type);

    /// The id of a text.
    const std::string& GetTaskName() const { return _taskName; }
    /// In pictures, for every language.
    const std::string& GetTaskDescription() const { return _taskDescription; }
    int GetRequiredCount() const { return _requiredCount; }
    /// Seconds in which the player sees how far he has come since last time.
    int GetDisplayProgressDuration() const { return _displayProgressDuration; }
    const Engine::AssetRef<Core::ProductPack>& GetReward() const { return _reward; }

    /// The task of this kind of data, still without it.
    virtual std::shared_ptr<BaseDailyTask> CreateTask(Core::Instantiator& instantiator) const = 0;

private:
    std::string _taskName;
    std::string _taskDescription;
    int _requiredCount = 1;
    int _displayProgressDuration = 1;
    Engine::AssetRef<Core::ProductPack> _reward;
};

}
