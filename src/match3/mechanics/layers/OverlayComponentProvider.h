#pragma once

#include "match3/mechanics/layers/CellLayerProvider.h"

namespace Morvane::Match3 {

/// What lies above the chips.
class OverlayComponentProvider final : public CellLayerProvider { };

}
