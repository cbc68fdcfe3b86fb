#pragma once

#include <string>

namespace Morvane::Match3 {

/// What the player wants after a lost level.
enum class DebriefingDecisionType { Replay = 0, Close = 1 };

std::string ToAnalyticsId(DebriefingDecisionType decision);

}
