#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "engine/Routine.h"
#include "match3/board/impact/ImpactTypeRef.h"

#include <deque>
#include <vector>

namespace Morvane::Core {
class ICustomRandom;
class Instantiator;
}

namespace Morvane::Match3 {

class CellComponent;
class ChipComponent;
class Impact;
class ImpactType;
class ChipSpawner;
class FieldStabilizationSystem;
class GridSystem;

/// Finds the cells for what spawners throw, for one spawner after the other.
class ChipSpawnSystem final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    /// The spawner gets its cells as soon as there are enough, or those that are left when the board has settled.
    void ScheduleChipsSpawn(ChipSpawner& spawner);
    /// Whether the cell holds a chip at rest that can be replaced.
    bool CanBeReplaced(const CellComponent& cell) const;
    /// What has been thrown arrives, also when its spawner has gone meanwhile.
    void PlaceChip(const Engine::Ref<CellComponent>& cell, const Engine::Ref<ChipComponent>& chip, Impact& impact);

private:
    using Cells = std::vector<Engine::Ref<CellComponent>>;

    void InjectDependencies(Core::DependencyContainer& container) override;

    Engine::Routine Spawn();
    Cells FindTargets(const ChipSpawner& spawner) const;

    /// The chip there may have been hit while the new one was in the air.
    static bool CanReceive(const CellComponent& cell, const ImpactType& replacement);

    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::Ref<GridSystem> _gridSystem;
    Engine::Ref<FieldStabilizationSystem> _fieldStabilizationSystem;
    Engine::Ref<Core::ICustomRandom> _random;
    ImpactTypeRef _replaceImpactType;

    std::deque<Engine::Ref<ChipSpawner>> _scheduledChipSpawners;
    Engine::RoutineHandle _spawning;
};

}
