#pragma once

#include "engine/Asset.h"

namespace Morvane::Match3 {

/// Names a kind of work that keeps a cell busy: a swap, a chip being hit, a wave on its way.
class CellProcessType final : public Engine::Asset { };

}
