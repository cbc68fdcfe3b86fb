#pragma once

#include "engine/graphics/Bitmap.h"

#include <span>

namespace Morvane::Engine {

/// Reads a picture in the "Quite OK Image" format, as the build makes them: in half the time that SDL_image needs.
/// Throws when it is none.
Bitmap ReadQoi(std::span<const std::byte> file);

}
