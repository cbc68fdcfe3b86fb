#pragma once

namespace Morvane::Match3 {

/// How near the level is to its end. A loss turns back into play when the player gets more moves.
enum class LevelCompletionState {
    NotCompleted = 0,
    Succeeding = 1,
    Succeeded = 2,
    Failing = 3,
    Failed = 4,
    Canceled = 5
};

}
