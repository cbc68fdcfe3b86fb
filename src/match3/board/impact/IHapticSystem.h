#pragma once

#include "match3/board/impact/HapticType.h"

namespace Morvane::Match3 {

class IHapticSystem {
public:
    virtual ~IHapticSystem() = default;

    /// Does nothing without a type, and where device or player rule it out.
    virtual void CallHaptic(const Engine::AssetRef<HapticType>& type) = 0;
};

}
