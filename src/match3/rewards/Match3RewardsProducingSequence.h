#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "core/presentation/movement/MovementSequence.h"
#include "core/state/items/TransformLookupId.h"
#include "engine/Routine.h"

#include <string>

namespace Morvane::Core {
class TransformLookupSystem;
}

namespace Morvane::Engine {
class ClipPlayer;
}

namespace Morvane::Match3 {

/// Something that is lit, flies to a place on the screen, and drops rewards on its way. It is not there before.
class Match3RewardsProducingSequence final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<Match3RewardsProducingSequence>& type);

    void StartSequence(Core::AfterMovement after);
    /// At once, wherever it is.
    void FinishProducingSequence();

    /// It takes off.
    Engine::Event<> Started;
    /// Once for each sequence, before its end, with the place in the world.
    Engine::Event<Engine::Vector3> DropPointReached;
    Engine::Event<> Finished;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnStart() override;
    void OnDisabled() override;

    Engine::Routine Run(Core::AfterMovement after);
    void OnFlightUpdated(Core::MovementSequence&, float part);
    void Drop();

    float _dropPointRatio = 0.5f; ///< of the whole flight
    Engine::AssetRef<Core::TransformLookupId> _movementEndPoint;
    Engine::Ref<Engine::ClipPlayer> _clips;
    std::string _igniteAnimName;
    std::string _inFlightAnimName;

    Engine::Ref<Core::TransformLookupSystem> _transformLookupSystem;
    bool _isSequencing = false;
    bool _dropPointReached = false;
};

}
