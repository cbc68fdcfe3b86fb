#pragma once

#include "core/app/BaseBehaviour.h"

namespace Morvane::Match3 {

class CellComponent;

/// A cell's sign for the way its chips fall. It shows only while its clip plays; the chip there leans the same way.
class CellGravityPresenter final : public Core::BaseBehaviour {
public:
    void PlayAnimation(const CellComponent& cell);
};

}
