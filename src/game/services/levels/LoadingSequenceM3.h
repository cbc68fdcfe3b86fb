#pragma once

#include "match3/levels/BaseLoadingSequenceM3.h"

namespace Morvane::Game {

/// The game's own way into its levels.
class LoadingSequenceM3 final : public Match3::BaseLoadingSequenceM3 { };

}
