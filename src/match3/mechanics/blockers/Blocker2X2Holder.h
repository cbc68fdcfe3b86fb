#pragma once

#include "match3/mechanics/blockers/BaseStubHolder.h"

namespace Morvane::Match3 {

/// A blocker over several cells that takes one hit at a time.
class Blocker2X2Holder final : public BaseStubHolder {
public:
    std::string GetUniqueName() const override { return "Blocker2X2Holder"; }
};

}
