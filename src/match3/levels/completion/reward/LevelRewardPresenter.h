#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/invocation/DeferredInvocation.h"

#include <string>

namespace Morvane::Engine {
class Animator;
class TapGesture;
}

namespace Morvane::Match3 {

class BonusConversion;

/// What the screen shows while the last moves turn into bonus chips. A tap cuts that short.
class LevelRewardPresenter final : public Core::BaseBehaviour, public Core::IInjectable, public Core::IInitable {
public:
    static void Describe(Engine::TypeBuilder<LevelRewardPresenter>& type);

    /// By a tap.
    bool IsSequenceEnded() const { return _isSequenceEnded; }
    Engine::Event<> OnRewardSequenceSkipped;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override { _isSequenceEnded = false; }
    void OnWake() override;
    void OnStart() override;
    void OnDestroyed() override;

    void OnConversionStarted(Core::Hold& conversion);
    void OnTapped();
    void Finish();

    std::string _showTriggerName = "Show";
    std::string _hideTriggerName = "Hide";
    Engine::Ref<Engine::TapGesture> _tapGesture;

    Engine::Ref<BonusConversion> _conversion;
    Engine::Ref<Engine::Animator> _animator;
    Core::Hold _conversionHold;
    bool _isSequenceEnded = false;
};

}
