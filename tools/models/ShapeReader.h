#pragma once

#include "Shape.h"

#include <filesystem>

namespace Morvane::Tools {

/// Throws an error with file and line for what it does not understand.
Shape ReadShape(const std::filesystem::path& path);

}
