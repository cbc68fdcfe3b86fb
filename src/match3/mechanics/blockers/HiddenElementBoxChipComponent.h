#pragma once

#include "match3/mechanics/blockers/BaseStubHolder.h"

namespace Morvane::Match3 {

/// A box over two cells that may hide something. It takes one hit at a time.
class HiddenElementBoxChipComponent final : public BaseStubHolder {
public:
    bool ContainsElement() const { return _containsElement; }

    std::string GetUniqueName() const override { return "HiddenElementBoxComponent"; }
    void Sync(Core::State& state) override;

private:
    std::string GetNamePrefix() const override { return "HiddenElementBoxChip_"; }

    bool _containsElement = true;
};

}
