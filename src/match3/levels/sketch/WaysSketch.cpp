#include "match3/levels/sketch/WaysSketch.h"

#include "engine/Error.h"
#include "engine/TypeBuilder.h"
#include "match3/levels/sketch/LayoutText.h"
#include "match3/levels/sketch/SketchMarks.h"

#include <fmt/format.h>

#include <algorithm>
#include <cctype>

namespace Morvane::Match3 {

namespace {

    /// The numbers that the game's templates have in the layout.
    constexpr int ExitOrigin = 300;
    constexpr int WallOrigin = 301;
    constexpr int TeleportOrigin = 302;
    constexpr int TeleportOutOrigin = 303;
    constexpr int BellOrigin = 304;

    constexpr char Exit = 'v';
    constexpr std::string_view DoorLetters = "vabcdefgABCDEFG";

    std::string DescribeWall(Engine::Vector2Int first, Engine::Vector2Int second)
    {
        return LayoutText::DescribeObject(WallOrigin,
            fmt::format(R"("Wall_1": {{ "position": {{ "p1_x": {}, "p1_y": {}, "p2_x": {}, "p2_y": {} }} }})", first.X,
                first.Y, second.X, second.Y));
    }

    std::string DescribeExit(Engine::Vector2Int cell)
    {
        return LayoutText::DescribeObject(ExitOrigin,
            fmt::format(
                R"("ChipWayout_0": {{ "cellGridPosition": {}, "acceptableChips": {{ "ChipTags": [ "Fish" ] }} }})",
                LayoutText::DescribePlace(cell)));
    }

    std::string DescribeTeleport(const SketchMark& in, const std::vector<SketchMark>& doors)
    {
        const auto out = std::ranges::find(doors, char(std::toupper(in.Letter)), &SketchMark::Letter);
        if (out == doors.end())
            throw Engine::FormatError(fmt::format("Nobody knows where '{}' leads to", in.Letter));
        return LayoutText::DescribeObject(TeleportOrigin,
            fmt::format(R"("Teleport_0": {{ "sourceCellGridPos": {}, "targetCellGridPos": {} }})",
                LayoutText::DescribePlace(in.Place), LayoutText::DescribePlace(out->Place)));
    }

    std::string DescribeDoor(const SketchMark& door, const std::vector<SketchMark>& doors)
    {
        if (door.Letter == Exit)
            return DescribeExit(door.Place);
        if (std::islower(door.Letter))
            return DescribeTeleport(door, doors);
        return LayoutText::DescribeObject(TeleportOutOrigin,
            fmt::format(R"("TeleportOut_0": {{ "gridPosition": {} }})", LayoutText::DescribePlace(door.Place)));
    }

}

void WaysSketch::Describe(Engine::TypeBuilder<WaysSketch>& type)
{
    type.Field("doors", &WaysSketch::Doors).Field("walls", &WaysSketch::Walls).Field("bells", &WaysSketch::Bells);
}

bool WaysSketch::IsTeleportExit(Engine::Vector2Int cell, int height) const
{
    return std::ranges::any_of(FindMarks(Doors, height, DoorLetters),
        [cell](const SketchMark& door) { return door.Place == cell && std::isupper(door.Letter); });
}

std::vector<std::string> WaysSketch::DescribeObjects(int height) const
{
    std::vector<std::string> objects;
    const auto doors = FindMarks(Doors, height, DoorLetters);
    for (const auto& door : doors)
        objects.push_back(DescribeDoor(door, doors));
    for (const auto& wall : FindMarks(Walls, height, "|_J")) {
        if (wall.Letter != '_')
            objects.push_back(DescribeWall(wall.Place, wall.Place + Engine::Vector2Int(1, 0)));
        if (wall.Letter != '|')
            objects.push_back(DescribeWall(wall.Place, wall.Place - Engine::Vector2Int(0, 1)));
    }
    for (const auto& bell : FindMarks(Bells, height, "*"))
        objects.push_back(LayoutText::DescribeObject(BellOrigin,
            fmt::format(
                R"("ChipCollectableItemComponent_0": {{ "position": {} }})", LayoutText::DescribePlace(bell.Place))));
    return objects;
}

}
