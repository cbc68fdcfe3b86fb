/*
 * Declares a destabilizer that is stable exactly when it has no hold; the hold is taken when the
 * animation starts and released when it stops or the component is disabled.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "core/presentation/animation/ISimpleAnimationPlayer.h"
#include "match3/board/stabilization/IFieldDestabilizer.h"
#include "match3/board/views/ViewHold.h"

namespace Morvane::Match3 {

class FieldStabilizationSystem;

/// Keeps the board unstable while the simple animation beside it plays.
class SimpleAnimationFieldDestabilizer final : public Core::BaseBehaviour,
                                               public IFieldDestabilizer,
                                               public Core::IInjectable {
public:
    bool IsStable() const override { return !_playing; }
    std::string GetDebugStateDescription() const override { return ""; }

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnabled() override;
    void OnDisabled() override;

    void OnStarted();
    void OnStopped();

    Engine::Ref<FieldStabilizationSystem> _fieldStabilizationSystem;
    // Both the flag behind IsStable and the carrier of the deferred TellStabilized call.
    ViewHold _playing;
};

}
