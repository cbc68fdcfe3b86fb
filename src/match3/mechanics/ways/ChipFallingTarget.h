/*
 * Describes an exit on the board as one component: the place of its cell, the kinds of chips it
 * takes and the systems it works with. The cell is asked for through GetCell, which other parts
 * such as the exit's view use to find where the exit belongs. It takes part in the level's
 * synchronisation as well as in injection and the start of the object.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "engine/Vector.h"
#include "match3/board/BoardOrders.h"
#include "match3/board/chip/ChipMovementType.h"
#include "match3/board/chip/ChipTagSet.h"
#include "match3/board/impact/ImpactTypeRef.h"
#include "match3/levels/ILevelComponentSynchronizable.h"

#include <vector>

namespace Morvane::Match3 {

class CellComponent;
class ChipComponent;
class ChipTagContainer;
class FieldStabilizationSystem;
class GridSystem;

/// An exit in a cell: chips of its kinds that come to rest there leave the board.
class ChipFallingTarget final : public Core::BaseBehaviour,
                                public ILevelComponentSynchronizable,
                                public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<ChipFallingTarget>& type);

    /// The one around it, or the one at the place that the layout gives.
    const Engine::Ref<CellComponent>& GetCell();
    // Takes a reference, so the caller must have a chip before asking; an empty cell has to be
    // ruled out first.
    bool IsAcceptableChip(const ChipComponent& chip) const;

    // Differs from the class name, so renaming the class leaves this string as it is.
    std::string GetUniqueName() const override { return "ChipWayout"; }
    void Sync(Core::State& state) override;
    void OnBuildingLevelSynchronized() override;
    void OnLevelBuilt() override { }

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnStart() override;

    void TryConsume();

    ImpactTypeRef _impactType;
    FieldStabilizationOrder _stabilizationOrder;

    Engine::AssetRef<ChipTagContainer> _chipTagContainer;
    Engine::Ref<GridSystem> _gridSystem;
    Engine::Ref<FieldStabilizationSystem> _fieldStabilizationSystem;

    Engine::Vector2Int _containingCellGridPosition;
    std::vector<ChipTagSet::Tag> _chips;
    Engine::Ref<CellComponent> _cell;
};

}
