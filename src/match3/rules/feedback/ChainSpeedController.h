#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"

namespace Morvane::Match3 {

class FieldStabilizationSystem;
class MovesSystem;

/// Lets the game run faster and faster while a long chain of effects keeps the player waiting.
class ChainSpeedController final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<ChainSpeedController>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnabled() override;
    void OnUpdate() override;
    void OnDisabled() override { Restart(); }
    void Restart();

    float _patience = 5; ///< in seconds since the last move
    float _acceleration = 0.25f; ///< in each further second
    float _highestSpeed = 1.75f;

    Engine::Ref<FieldStabilizationSystem> _fieldStabilizationSystem;
    Engine::Ref<MovesSystem> _movesSystem;
    float _waited = 0;
};

}
