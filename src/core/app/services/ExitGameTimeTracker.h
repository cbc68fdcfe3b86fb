#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/state/ISynchronizable.h"
#include "engine/DateTime.h"

namespace Morvane::Core {

class SaveGroup;

/// Remembers when the player left the game last.
class ExitGameTimeTracker final : public BaseBehaviour, public ISynchronizable, public IInjectable, public IInitable {
public:
    /// Since the player left; nothing as long as that is unknown.
    Engine::TimeSpan GetExitTimeInterval() const;

private:
    void InjectDependencies(DependencyContainer& container) override;
    void Init() override;
    void Sync(State& state) override;

    void OnWake() override;
    void OnApplicationPaused(bool isPaused) override;
    void OnApplicationQuitting() override;

    Engine::Ref<SaveGroup> _saveGroup;
    Engine::DateTime _exitTime { 0, Engine::DateTimeKind::Utc };
};

}
