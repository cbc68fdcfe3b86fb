/*
 * Wraps one preset value in an asset, so that other code can refer to the asset and read the
 * preset from it. The value is read-only from outside and comes from the described field.
 */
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
    // The numbers are written out, so adding a preset in between does not shift the others.
    enum class Preset {
        Selection = 0,
        Success = 1,
        Warning = 2,
        Failure = 3,
        LightImpact = 4,
        MediumImpact = 5,
        HeavyImpact = 6,
        RigidImpact = 7,
        SoftImpact = 8,
        None = 9,
    };

    static void Describe(Engine::TypeBuilder<HapticType>& type);

    Preset GetType() const { return _type; }

private:
    // An asset with nothing set gives Selection; silence has to be chosen with None, which is 9
    // and not 0.
    Preset _type = Preset::Selection;
};

}
