#pragma once

#include "core/app/BaseBehaviour.h"

namespace Morvane::Match3 {

/// Marks the object that a whole level hangs below.
class LevelRoot final : public Core::BaseBehaviour { };

}
