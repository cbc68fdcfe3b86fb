#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"

namespace Morvane::Core {
class LoadingSequenceMeta;
class LoadingSystem;
}

namespace Morvane::Match3 {

class GenerationSystem;
class LevelBuilder;

/// Brings the player home from a level whose board could not be built or filled. Sleeps until that happens.
class UnplayableLevelHandler final : public Core::BaseBehaviour, public Core::IInjectable, public Core::IInitable {
private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void OnUpdate() override;

    void OnFailed() { SetEnabled(true); }

    Engine::Ref<GenerationSystem> _generationSystem;
    Engine::Ref<LevelBuilder> _levelBuilder;
    Engine::Ref<Core::LoadingSystem> _loadingSystem;
    Engine::Ref<Core::LoadingSequenceMeta> _loadingSequenceMeta;
};

}
