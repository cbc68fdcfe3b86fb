#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"

namespace Morvane::Match3 {

class LevelFailureSystem;

/// Its object is there until the level is lost.
class Match3LevelPanelController final : public Core::BaseBehaviour,
                                         public Core::IInjectable,
                                         public Core::IInitable,
                                         public Core::IDisposable {
private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Dispose() override;
    void OnLevelFailed();

    Engine::Ref<LevelFailureSystem> _failureSystem;
};

}
