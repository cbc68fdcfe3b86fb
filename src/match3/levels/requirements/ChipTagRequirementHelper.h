#pragma once

#include "core/app/di/IInjectable.h"
#include "match3/board/chip/ChipTag.h"
#include "match3/levels/requirements/RequirementHelper.h"

namespace Morvane::Match3 {

class ChipComponent;
class GridSystem;

/// Aims at chips with a tag, wherever one shows in its cell's stack and isn't going to be consumed already.
class ChipTagRequirementHelper : public RequirementHelper, public Core::IInjectable {
public:
    /// Takes the tag of a goal about chips.
    void Initialize(const Requirement& requirement) override;

    bool IsCellToImpact(const CellComponent& cell, const ImpactType* impactType) const override;
    void FindCellsToImpact(const ImpactType* impactType, Cells& cells) const override;
    std::shared_ptr<TargetCellInfo> CreateTargetCellInfo(CellComponent& cell) const override;

protected:
    void InjectDependencies(Core::DependencyContainer& container) override;

    bool HasTag(const ChipComponent& chip) const;
    const GridSystem& GetGrid() const { return *_grid; }

    Engine::AssetRef<ChipTag> _chipTag;

private:
    Engine::Ref<GridSystem> _grid;
};

}
