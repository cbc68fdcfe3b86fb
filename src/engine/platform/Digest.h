#pragma once

#include <string>
#include <string_view>

namespace Morvane::Engine {

/// The MD5 digest as 32 lower-case hexadecimal digits: a short name for a content, no protection against forgers.
std::string ComputeMd5(std::string_view data);

}
