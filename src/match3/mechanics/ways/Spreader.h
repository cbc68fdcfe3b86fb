#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"

#include <vector>

namespace Morvane::Match3 {

class CellComponent;
class ChipComponent;
class Impact;
class ISpreadingConstraint;
class SpreadingSystem;

/// On a chip that spreads over the board. It takes part while the chip lies in a cell by itself; the constraints below
/// it can keep it out of cells.
class Spreader final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<Spreader>& type);

    ChipComponent& GetChip() const { return *_chip; }
    int GetMovesToStartSpreading() const { return _movesToStartSpreading; }
    bool IsValidTarget(const CellComponent& target) const;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnabled() override;
    void OnDisabled() override;

    void OnContainerCellChanged(Engine::Ref<CellComponent> now);
    void OnCellChanged(ChipComponent& chip, Engine::Ref<CellComponent> previous);
    void Watch(Engine::Ref<CellComponent> cell);
    void OnImpactScheduled(CellComponent& cell, Impact& impact);
    void OnImpactCancelling(Impact& impact);

    int _movesToStartSpreading = 1;

    Engine::Ref<SpreadingSystem> _spreadingSystem;
    Engine::Ref<ChipComponent> _chip;
    std::vector<Engine::Ref<ISpreadingConstraint>> _constraints;
    Engine::Ref<CellComponent> _watchedCell;
};

}
