#pragma once

#include "engine/Event.h"

namespace Morvane::Match3 {

class CellComponent;

/// Fills its cell with new chips. Sits on the cell's object or below it.
class IChipGenerator {
public:
    virtual ~IChipGenerator() = default;

    /// Puts a chip into its cell, if that is empty and at rest.
    virtual void TryGenerateChip() = 0;

    /// A new chip is in the cell; its view still stands outside the board.
    Engine::Event<CellComponent&> ChipGenerated;
};

}
