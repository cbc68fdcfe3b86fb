#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "core/state/ISynchronizable.h"
#include "engine/DateTime.h"

namespace Morvane::Core {

/// Remembers when the player left the game last.
class ExitGameTimeTracker final : public BaseBehaviour, public ISynchronizable, public IInjectable {
public:
    /// Since the player left; nothing as long as that is unknown.
    Engine::TimeSpan GetExitTimeInterval() const;

private:
    void InjectDependencies(DependencyContainer& container) override;
    void Sync(State& state) override;

    void OnWake() override;
    void OnApplicationPaused(bool isPaused) override;
    void OnApplicationQuitting() override;

    Engine::DateTime _exitTime;
};

}
