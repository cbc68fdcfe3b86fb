/*
 * Writes a layout's objects and places as JSON text; the doubled braces in the formats come out as
 * single ones.
 */
#include "match3/levels/sketch/LayoutText.h"

#include <fmt/format.h>

namespace Morvane::Match3 {

std::string LayoutText::DescribeObject(int origin, std::string_view parts)
{
    return fmt::format(R"({{ "Factory": {}, "Object": {{ "children": {{ {} }} }} }})", origin, parts);
}

std::string LayoutText::DescribePlace(Engine::Vector2Int cell)
{
    return fmt::format(R"({{ "x": {}, "y": {} }})", cell.X, cell.Y);
}

}
