/*
 * Ties a slider to a variable for as long as the component lives. The asset names the variable,
 * and Init turns it into the live one that OnChanging listens to.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/state/variables/DataVariableAssets.h"
#include "engine/animation/Tween.h"

namespace Morvane::Core {
class DataVariablesManager;
}

namespace Morvane::Engine {
class Slider;
}

namespace Morvane::Game {

/// Lets the slider beside it follow a shared number.
class SliderVariablePresenter final : public Core::BaseBehaviour,
                                      public Core::IInjectable,
                                      public Core::IInitable,
                                      public Core::IDisposable {
public:
    static void Describe(Engine::TypeBuilder<SliderVariablePresenter>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Dispose() override;
    // The second value goes unused, as the slider's own position is the starting point.
    void OnChanging(float newValue, float currentValue);

    Engine::AssetRef<Core::DataVariableAssetFloat> _sliderVariableAsset;
    // The same for each change, so a large step moves faster than a small one.
    float _changeTime = 0.3f;

    Engine::Ref<Core::DataVariablesManager> _dataVariablesManager;
    Engine::Ref<Core::DataVariable<float>> _variable;
    Engine::Ref<Engine::Slider> _slider;
    // Kept so that a newer change or Dispose can cancel it before it writes to the slider again.
    Engine::Tween _change;
};

}
