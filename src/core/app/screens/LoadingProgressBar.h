#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "engine/ui/Slider.h"

namespace Morvane::Core {

class LoadingSystem;

/// Follows the load of the single scene, step by step, so that it never jumps before the end.
class LoadingProgressBar final : public BaseBehaviour, public IInjectable {
public:
    static void Describe(Engine::TypeBuilder<LoadingProgressBar>& type);

private:
    void InjectDependencies(DependencyContainer& container) override;
    void OnStart() override { Start(Follow()); }

    Engine::Routine Follow();

    Engine::Ref<Engine::Slider> _slider;
    float _updateDelta = 0.02f; ///< per frame

    Engine::Ref<LoadingSystem> _loadingSystem;
};

}
