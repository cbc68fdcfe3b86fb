#pragma once

#include <string_view>

namespace Morvane::Engine {

/// The release that is running. Three parts, since saves are compared by them.
inline constexpr std::string_view ApplicationVersion = "1.0.0";

}
