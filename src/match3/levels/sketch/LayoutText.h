#pragma once

#include "engine/Vector.h"

#include <string>
#include <string_view>

namespace Morvane::Match3 {

/// What all objects of a level's layout have in common.
namespace LayoutText {
    /// Made from the template of that number. The parts are its components, each with its fields.
    std::string DescribeObject(int origin, std::string_view parts);
    std::string DescribePlace(Engine::Vector2Int cell);
}

}
