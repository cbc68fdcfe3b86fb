#pragma once

#include "engine/Asset.h"

namespace Morvane::Engine {
template <class T>
class TypeBuilder;
}

namespace Morvane::Match3 {

/// Names a preset effect that the player feels.
class HapticType final : public Engine::Asset {
public:
    static void Describe(Engine::TypeBuilder<HapticType>&) { }
};

class IHapticSystem {
public:
    virtual ~IHapticSystem() = default;

    /// Does nothing without a type, and where device or player rule it out.
    virtual void CallHaptic(const Engine::AssetRef<HapticType>& type) = 0;
};

}
