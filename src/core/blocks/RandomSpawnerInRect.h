/*
 * Declares a spawner whose routine is started by OnEnabled and stopped by OnDisabled, so each new
 * enabling begins again with the initial delay. The instantiator must be injected before the first
 * spawn.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "core/util/KeyValueList.h"
#include "core/util/MinMaxRange.h"

namespace Morvane::Engine {
class RectTransform;
}

namespace Morvane::Core {

class Instantiator;

/// Scatters decorations over its rectangle, now and then.
class RandomSpawnerInRect final : public BaseBehaviour, public IInjectable {
public:
    static void Describe(Engine::TypeBuilder<RandomSpawnerInRect>& type);

    void InjectDependencies(DependencyContainer& container) override;

private:
    void OnEnabled() override { _spawning = Start(Spawn()); }
    void OnDisabled() override { Stop(_spawning); }
    Engine::Routine Spawn();
    void SpawnOne();

    float _minSpawnInterval = 0; ///< seconds
    float _maxSpawnInterval = 0;
    MinMaxRange _spawnsCountPerTime;
    MinMaxRange _initialDelay;
    // Pairs each sample with the whole-number weight used in the random pick.
    KeyValueList<Engine::Ref<Engine::RectTransform>, int> _sampleWeights;

    Engine::Ref<Instantiator> _instantiator;
    // Kept from Start, so that OnDisabled can stop this very routine.
    Engine::RoutineHandle _spawning;
};

}
