#pragma once

#include <string>

namespace Morvane::Engine {

/// A text that nobody else has: 36 lower-case characters, hyphens included.
std::string MakeGuid();

}
