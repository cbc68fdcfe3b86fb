#pragma once

#include "engine/Vector.h"
#include "match3/board/input/BaseTapInput.h"

namespace Morvane::Match3 {

/// Selects a chip by a long tap.
class ChipSelectionInput final : public BaseTapInput {
private:
    void Listen(ICellPresenter& presenter) override;

    void OnCellLongTapped(CellComponent& cell);
};

}
