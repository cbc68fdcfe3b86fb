#pragma once

#include "engine/Asset.h"

namespace Morvane::Match3 {

/// Names why a chip is blocked: a pending match, its creation, a veil over it.
class BlockReason final : public Engine::Asset { };

}
