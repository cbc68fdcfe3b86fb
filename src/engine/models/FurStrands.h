#pragma once

#include "engine/graphics/Bitmap.h"

namespace Morvane::Engine {

/// The picture that all fur is made of: red holds single hairs with their height, green soft clumps. It repeats without
/// a seam.
Bitmap MakeFurStrands();

}
