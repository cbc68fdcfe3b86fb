#pragma once

#include "engine/Event.h"
#include "engine/Ref.h"

namespace Morvane::Match3 {

class CellComponent;
class ChipComponent;

/// A cell to aim at, as long as what a goal needs stays there.
class TargetCellInfo : public Engine::Object {
public:
    /// Follows the chip; without one the target never changes.
    explicit TargetCellInfo(CellComponent& cell, Engine::Ref<ChipComponent> required = nullptr);

    const Engine::Ref<CellComponent>& GetCell() const { return _cell; }

    /// What the goal needs has left the cell or become another.
    Engine::Event<> RequiredElementChanged;

protected:
    void HandleRequiredElementChanged() { RequiredElementChanged.Raise(); }

private:
    const Engine::Ref<CellComponent> _cell;
};

}
