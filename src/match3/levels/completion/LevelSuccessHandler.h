/*
 * Lays out a base that waits for the level's end and leaves the next step to GoOn. A subclass
 * resolves what its GoOn needs in its own InjectDependencies. Init is private and the same for
 * both subclasses.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "match3/levels/ILevelEnd.h"

namespace Morvane::Core {
class LoadingSequenceMeta;
}

namespace Morvane::Match3 {

class BaseLoadingSequenceM3;
class LevelCompletionSystem;

/// Base of what leads on from a won level. A level's scene holds one such component.
class BaseLevelSuccessHandler : public Core::BaseBehaviour, public Core::IInjectable, public Core::IInitable {
protected:
    // Protected, so that overrides can call it; they must, as Init uses what it resolves.
    void InjectDependencies(Core::DependencyContainer& container) override;

private:
    void Init() override;
    void OnLevelEnded(bool isSuccessful);
    // Called for a won level only.
    virtual void GoOn() = 0;

    Engine::Ref<LevelCompletionSystem> _levelCompletionSystem;
};

/// Leads home.
class LevelSuccessHandler final : public BaseLevelSuccessHandler {
private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void GoOn() override;

    Engine::Ref<Core::LoadingSequenceMeta> _loadingSequenceMeta;
};

/// Leads into the next level.
class LoadNextLevelOnSuccessLevelEnd final : public BaseLevelSuccessHandler {
private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void GoOn() override;

    Engine::Ref<BaseLoadingSequenceM3> _loadingSequenceM3;
};

}
