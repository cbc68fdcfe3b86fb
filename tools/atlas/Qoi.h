#pragma once

#include "Image.h"

namespace Morvane::Tools {

/// An image file in the format QOI: larger than PNG, but read several times as quickly.
std::vector<uint8_t> EncodeQoi(const Image& image);

}
