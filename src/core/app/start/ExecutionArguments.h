#pragma once

#include "engine/OrderedMap.h"

#include <string>
#include <string_view>

namespace Morvane::Core {

/// The options with which the program was started: `-name=value`, `-name` or `/name`.
using ExecutionArguments = Engine::OrderedMap<std::string, std::string>;

/// A value ends at a blank, also inside quotation marks. A name that occurs twice is an ArgumentError.
ExecutionArguments ParseArguments(std::string_view text);

}
