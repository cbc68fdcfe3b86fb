#pragma once

#include <string_view>

namespace Morvane::Game {

/// Anywhere in the text. Nothing matches a pattern that is none, which is logged.
bool DoesMatch(std::string_view text, std::string_view pattern);

}
