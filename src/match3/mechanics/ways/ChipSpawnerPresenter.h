/*
 * Joins the view of a spawner to its two events, one for the counter and one for a throw. The
 * counter is the state that the base class displays. Each thrown chip becomes a Throw, which waits
 * in the view until the animation is over and then passes to a flight of its own.
 */
#pragma once

#include "core/app/di/IDisposable.h"
#include "match3/board/impact/ImpactTypeRef.h"
#include "match3/board/views/ViewHold.h"
#include "match3/mechanics/ways/ChipSpawner.h"
#include "match3/presentation/ChipStateSkeletalPresenter.h"

#include <string>
#include <vector>

namespace Morvane::Engine {
class AudioSource;
}

namespace Morvane::Match3 {

class ChipSpawnerFlightPresenter;
class Impact;
class ImpactSystem;
class Match3Sounds;

/// On a spawner's view: shows how far it has counted, and lets what it throws fly to its cells.
class ChipSpawnerPresenter final : public ChipStateSkeletalPresenter, public Core::IDisposable {
public:
    static void Describe(Engine::TypeBuilder<ChipSpawnerPresenter>& type);

private:
    struct Throw {
        Engine::Ref<ChipComponent> Chip;
        std::shared_ptr<Impact> CellLock; ///< keeps the target cell busy
        ViewHold Arrival;
    };

    void InjectDependencies(Core::DependencyContainer& container) override;
    void Dispose() override;
    void Listen(ChipComponent& chip) override;

    int GetState(const ChipComponent& chip) const override;
    void OnChipSpawning(const std::vector<ChipSpawner::SpawningChip>& chips, const Core::Hold& throwing);
    // Takes the hold by value, so that it lives in the routine for as long as the animation lasts.
    Engine::Routine ThrowAll(ViewHold throwing);

    std::string _spawnAnimationName = "throw";
    Engine::Ref<ChipSpawnerFlightPresenter> _flight;
    // May be left empty, and then no effect appears.
    Engine::Ref<Engine::SceneObject> _spawnEffect;
    Engine::Ref<Engine::AudioSource> _spawnSound;
    // Has to be set, as it is read without a check.
    Engine::Ref<Engine::Transform> _spawnOrigin;
    ImpactTypeRef _lockImpactType;

    Engine::Ref<ImpactSystem> _impactSystem;
    Engine::Ref<Match3Sounds> _sounds;
    std::vector<Throw> _throws; ///< until they take off
};

}
