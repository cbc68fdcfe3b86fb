#pragma once

#include "core/app/controls/GameControlsMode.h"
#include "core/app/invocation/DeferredInvocation.h"
#include "core/state/variables/DataVariableAssets.h"
#include "game/care/CareStep.h"
#include "game/care/comb/CombController.h"

namespace Morvane::Core {
class GameControlsSystem;
}

namespace Morvane::Engine {
class RenderValues;
}

namespace Morvane::Game {

/// The player combs the pet until its fur is smooth.
class ActivityActionComb final : public CareStep {
public:
    static void Describe(Engine::TypeBuilder<ActivityActionComb>& type);

    ActivityActionComb()
        : CareStep("Comb")
    {
    }

private:
    void OnInject(Core::DependencyContainer& container) override;
    Engine::Routine ActionRoutine() override;
    void OnDispose() override { _precisedCollisions = {}; }

    Engine::Routine Comb();
    void OnProgress(float progress);
    Engine::RenderValues& GetFur() const;

    Engine::Ref<Engine::SceneObject> _combTemplate;
    Core::GameControlsModeRef _combUsingGameControlsMode;
    std::string _rendererName;
    std::string _shaderParamName; ///< a colour; its last part tells how tousled the fur is
    Engine::AssetRef<Core::DataVariableAssetFloat> _cleanFactorVariable; ///< 1 when the fur is smooth

    Engine::Ref<Core::GameControlsSystem> _gameControlsSystem;
    Engine::Ref<Core::DataVariable<float>> _cleanFactor;
    Core::Hold _precisedCollisions;
    float _fluffAtFirst = 0; ///< how tousled the fur was
    float _fluffAlpha = 0; ///< and is now
};

}
