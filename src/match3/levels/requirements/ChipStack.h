#pragma once

#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipStatusController.h"

namespace Morvane::Match3 {

enum class StackPart { Visible, Whole };

/// The first chip of the cell's stack that meets the condition, from the outside in.
template <class Condition>
Engine::Ref<ChipComponent> FindInStack(const CellComponent& cell, StackPart part, const Condition& condition)
{
    auto chip = cell.GetChip();
    while (chip && !condition(*chip))
        chip = chip->GetChild();
    return chip && (part == StackPart::Whole || chip->IsVisible()) ? chip : nullptr;
}

/// Without a kind of impact, always.
inline bool CanBeImpacted(const ChipComponent& chip, const ImpactType* impactType)
{
    return !impactType || chip.GetStatus().CanBeImpacted(*impactType);
}

}
