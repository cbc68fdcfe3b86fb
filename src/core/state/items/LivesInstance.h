#pragma once

#include "core/state/IStateInitializationHandler.h"
#include "core/state/items/CountedItemInstance.h"
#include "core/state/items/Lives.h"

namespace Morvane::Core {

/// The player's lives. While some are missing a timer runs, also when the game is closed.
class LivesInstance final : public CountedItemInstance, public IStateInitializationHandler {
public:
    explicit LivesInstance(Lives& lives)
        : CountedItemInstance(lives)
        , _lives(lives)
    {
    }

    /// Starts the timer unless it runs.
    bool TrySpend(int quantity) override;
    /// Zero when nothing is missing; below zero until the next update when a life is due.
    Engine::TimeSpan GetTimeToRestore();

    /// The next life comes an interval after that moment, unless one is on its way already.
    void StartRestoring(Engine::DateTime spendTime);
    /// Gives back what is due by now.
    void UpdateRestoration();
    /// After each update while lives are missing.
    Engine::Event<> RestoreUpdated;

private:
    void InjectDependencies(DependencyContainer& container) override;
    void Sync(State& state) override;
    void OnStateInitialized() override { UpdateRestoration(); }
    void OnCountChanged();
    /// How many intervals have ended; the timer goes on from the last end.
    int64_t TakeEndedIntervals();

    const Engine::Ref<Lives> _lives;
    /// When the next lives come; the first moment of all means that no timer runs.
    Engine::DateTime _restoreTime;
};

}
