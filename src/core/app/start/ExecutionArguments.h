#pragma once

#include "engine/OrderedMap.h"

#include <string>
#include <string_view>

namespace Morvane::Core {

/// Options such as those with which the program was started: `-name=value`, `-name` or `/name`. On its command line,
/// what begins with `/` is a path.
using ExecutionArguments = Engine::OrderedMap<std::string, std::string>;

/// A value ends at a blank, also inside quotation marks. A name that occurs twice is an ArgumentError.
ExecutionArguments ParseArguments(std::string_view text);

}
