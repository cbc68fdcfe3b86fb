/*
 * Joins the resource preloading to the level system: as a preloader it is asked for a process, and
 * it gets that from the injected system.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/assets/IResourcePreloader.h"
#include "core/app/di/IInjectable.h"

namespace Morvane::Match3 {

class LevelSystem;

/// Has the player's next level ready before its scene is shown.
class CurrentLevelInfoLoaderAgent final : public Core::BaseBehaviour,
                                          public Core::IInjectable,
                                          public Core::IResourcePreloader {
public:
    // The caller gets the process itself and can so wait for its end.
    Core::AsyncProcess Preload() override;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;

    Engine::Ref<LevelSystem> _levelSystem;
};

}
