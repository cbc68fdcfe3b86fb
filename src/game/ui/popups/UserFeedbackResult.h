#pragma once

#include <string>

namespace Morvane::Game {

/// What the player answered when he was asked whether he likes the game.
enum class UserFeedbackResult { Closed = 0, Unhappy = 1, Happy = 3 };

/// Empty for an unknown result, which is logged.
std::string ToAnalyticsId(UserFeedbackResult result);

}
