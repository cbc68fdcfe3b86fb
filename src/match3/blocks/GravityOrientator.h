#pragma once

#include "match3/board/views/BaseGravityViewSelector.h"

namespace Morvane::Match3 {

/// Turns its object so that its lower side points along the gravity.
class GravityOrientator final : public BaseGravityViewSelector {
private:
    void UpdateView(Direction gravity) override;
};

}
