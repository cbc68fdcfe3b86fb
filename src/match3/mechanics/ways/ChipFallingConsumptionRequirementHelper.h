#pragma once

#include "match3/levels/requirements/ChipTagRequirementHelper.h"

#include <functional>

namespace Morvane::Match3 {

class GravitySystem;

/// For goals about chips that have to fall out of the board: aims at what lies on their way.
class ChipFallingConsumptionRequirementHelper final : public ChipTagRequirementHelper {
public:
    bool IsCellToImpact(const CellComponent& cell, const ImpactType* impactType) const override;
    void FindCellsToImpact(const ImpactType* impactType, Cells& cells) const override;
    /// Follows the chip that comes through the cell next.
    std::shared_ptr<TargetCellInfo> CreateTargetCellInfo(CellComponent& cell) const override;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;

    /// Below every chip of the goal that shows, until the visitor answers false.
    void VisitCellsBelow(const std::function<bool(CellComponent&)>& visitor) const;

    Engine::Ref<GravitySystem> _gravitySystem;
};

}
