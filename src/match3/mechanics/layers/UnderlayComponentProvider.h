#pragma once

#include "match3/mechanics/layers/CellLayerProvider.h"

namespace Morvane::Engine {
template <class T>
class TypeBuilder;
}

namespace Morvane::Match3 {

/// What lies below the chips.
class UnderlayComponentProvider final : public CellLayerProvider {
public:
    static void Describe(Engine::TypeBuilder<UnderlayComponentProvider>&) { }
};

}
