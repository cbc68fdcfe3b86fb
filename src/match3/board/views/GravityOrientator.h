#pragma once

#include "match3/board/views/BaseGravityViewSelector.h"

namespace Morvane::Match3 {

/// Turns its object so that its lower side points along the gravity.
class GravityOrientator final : public BaseGravityViewSelector {
public:
    static void Describe(Engine::TypeBuilder<GravityOrientator>& type);

private:
    void UpdateView(Direction gravity) override;
};

}
