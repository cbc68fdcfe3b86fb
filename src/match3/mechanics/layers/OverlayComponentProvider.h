#pragma once

#include "match3/mechanics/layers/CellLayerProvider.h"

namespace Morvane::Engine {
template <class T>
class TypeBuilder;
}

namespace Morvane::Match3 {

/// What lies above the chips.
class OverlayComponentProvider final : public CellLayerProvider {
public:
    static void Describe(Engine::TypeBuilder<OverlayComponentProvider>&) { }
};

}
