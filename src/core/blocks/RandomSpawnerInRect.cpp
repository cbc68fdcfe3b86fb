/*
 * Runs a routine that waits for an initial delay, then keeps spawning batches of weighted random
 * samples with a random pause after each batch. Every sample becomes a child of this object and is
 * moved to a random point of its rectangle.
 */
#include "core/blocks/RandomSpawnerInRect.h"

#include "core/app/di/Instantiator.h"
#include "core/util/RandomUtils.h"
#include "engine/TypeBuilder.h"
#include "engine/ui/RectTransform.h"

namespace Morvane::Core {

REGISTER_TYPE(RandomSpawnerInRect);

void RandomSpawnerInRect::Describe(Engine::TypeBuilder<RandomSpawnerInRect>& type)
{
    type.Field("_minSpawnInterval", &RandomSpawnerInRect::_minSpawnInterval)
        .Field("_maxSpawnInterval", &RandomSpawnerInRect::_maxSpawnInterval)
        .Field("_spawnsCountPerTime", &RandomSpawnerInRect::_spawnsCountPerTime)
        .Field("_initialDelay", &RandomSpawnerInRect::_initialDelay)
        .Field("_sampleWeights", &RandomSpawnerInRect::_sampleWeights);
}

void RandomSpawnerInRect::InjectDependencies(DependencyContainer& container) { container.Resolve(_instantiator); }

Engine::Routine RandomSpawnerInRect::Spawn()
{
    co_await Engine::Seconds(_initialDelay.GetRandomValue());
    while (true) {
        // The draw is cut to a whole number: 2.9 gives two spawns, while 0.5 gives none and leaves
        // just the pause.
        for (int left = int(_spawnsCountPerTime.GetRandomValue()); left > 0; --left) {
            SpawnOne();
            // Spreads a batch over frames, so the pause begins after the wait that follows the
            // last spawn.
            co_await Engine::NextFrame();
        }
        co_await Engine::Seconds(Engine::Random::Range(_minSpawnInterval, _maxSpawnInterval));
    }
}

void RandomSpawnerInRect::SpawnOne()
{
    const auto sample = RandomUtils::RandomElement(_sampleWeights);
    const auto spawned = _instantiator->Instantiate(sample, &GetObject(), Engine::Placement::KeepLocal);
    const auto area = dynamic_cast<Engine::RectTransform&>(GetTransform()).GetRect();
    // The rectangle is in local coordinates, so the random point goes through the matrix first.
    spawned->SetPosition(GetTransform().GetMatrix().Point(
        { Engine::Random::Range(area.X, area.GetXMax()), Engine::Random::Range(area.Y, area.GetYMax()) }));
}

}
