#pragma once

#include "core/app/BaseBehaviour.h"

namespace Morvane::Match3 {

class CellComponent;

/// The marker on the selected cell.
class ChipSelectionPresenter final : public Core::BaseBehaviour {
public:
    void SetEnabled(const CellComponent& cell);
    void SetDisabled();
};

}
