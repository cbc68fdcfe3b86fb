#pragma once

#include "match3/mechanics/layers/CellLayerProvider.h"

namespace Morvane::Match3 {

/// What lies below the chips.
class UnderlayComponentProvider final : public CellLayerProvider { };

}
