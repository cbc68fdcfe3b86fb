#pragma once

#include "engine/Asset.h"

namespace Morvane::Engine {
template <class T>
class TypeBuilder;
}

namespace Morvane::Match3 {

/// The place of a controller among those that a chip asks when it is hit: the highest value comes first.
class ImpactPriority final : public Engine::Asset {
public:
    explicit ImpactPriority(int value = 0)
        : _value(value)
    {
    }
    static void Describe(Engine::TypeBuilder<ImpactPriority>& type);

    int GetValue() const { return _value; }

private:
    int _value;
};

}
