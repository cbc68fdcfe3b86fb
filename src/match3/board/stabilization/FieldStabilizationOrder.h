#pragma once

#include "engine/Asset.h"

namespace Morvane::Engine {
template <class T>
class TypeBuilder;
}

namespace Morvane::Match3 {

/// The place of a handler among those that run when the board has settled, ascending.
class FieldStabilizationOrder final : public Engine::Asset {
public:
    explicit FieldStabilizationOrder(int order = 0)
        : _order(order)
    {
    }
    static void Describe(Engine::TypeBuilder<FieldStabilizationOrder>& type);

    int GetOrder() const { return _order; }

private:
    int _order;
};

}
