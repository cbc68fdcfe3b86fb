#pragma once

#include "core/state/ISynchronizable.h"
#include "engine/Event.h"
#include "engine/Object.h"
#include "game/progression/daily/BaseDailyTaskData.h"

namespace Morvane::Game {

/// One of the small goals of a day, and how far the player has come with it.
class BaseDailyTask : public Engine::Object, public Core::ISynchronizable {
public:
    /// None when the content no longer has what was saved.
    const Engine::AssetRef<BaseDailyTaskData>& GetData() const { return _data; }
    void SetData(Engine::AssetRef<BaseDailyTaskData> data) { _data = std::move(data); }

    /// Never more than is asked for.
    int GetActualCount() const;
    bool IsTaskCompleted() const { return _count >= _data->GetRequiredCount(); }

    /// What the player was last shown.
    int GetPreviousCount() const { return _previousCount; }
    bool IsCountPresented() const { return _previousCount >= GetActualCount(); }
    void SetCountPresented() { _previousCount = GetActualCount(); }

    bool IsRewardReceived() const { return _isRewardReceived; }
    bool IsRewardWaiting() const { return IsTaskCompleted() && !_isRewardReceived; }
    void SetRewardReceived() { _isRewardReceived = true; }

    /// Once.
    Engine::Event<> TaskCompleted;

protected:
    /// Nothing more counts when the task is completed; the last step may lead beyond what is asked for.
    void Count(int amount);

private:
    void Sync(Core::State& state) override;

    Engine::AssetRef<BaseDailyTaskData> _data;
    int _count = 0;
    int _previousCount = 0;
    bool _isRewardReceived = false;
};

}
