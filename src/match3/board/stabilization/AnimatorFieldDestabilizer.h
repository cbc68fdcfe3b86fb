#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInjectable.h"
#include "match3/board/stabilization/IFieldDestabilizer.h"
#include "match3/board/views/ViewHold.h"

namespace Morvane::Match3 {

class FieldStabilizationSystem;

/// Keeps the board unstable while the animator beside it is in states marked with a FieldDestabilizingAnimatorState.
class AnimatorFieldDestabilizer final : public Core::BaseBehaviour,
                                        public IFieldDestabilizer,
                                        public Core::IInjectable,
                                        public Core::IDisposable {
public:
    static void Describe(Engine::TypeBuilder<AnimatorFieldDestabilizer>& type);

    void OnDestabilizingStateEntered() { SetCounter(_counter + 1); }
    void OnDestabilizingStateExited() { SetCounter(_counter - 1); }
    void ResetStabilizationCounter() { SetCounter(0); }

    bool IsStable() const override { return !_destabilizing; }
    std::string GetDebugStateDescription() const override;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Dispose() override { ResetStabilizationCounter(); }
    void OnEnabled() override;
    void OnDisabled() override;

    /// Never below 0: a state may be left after the count was reset.
    void SetCounter(int counter);

    Engine::Ref<FieldStabilizationSystem> _fieldStabilizationSystem;
    int _counter = 0;
    ViewHold _destabilizing; ///< while the count is above 0
};

}
