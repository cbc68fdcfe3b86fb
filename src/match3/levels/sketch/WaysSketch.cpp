/*
 * Puts doors, walls and bells into the layout, each kind read by FindMarks from a drawing of its
 * own. A lowercase door and its uppercase partner make one teleport, while 'v' stands alone as an
 * exit for chips. IsTeleportExit reads the same doors, so that the board can leave out generators
 * where a teleport ends.
 */
#include "match3/levels/sketch/WaysSketch.h"

#include "engine/Error.h"
#include "engine/TypeBuilder.h"
#include "match3/levels/sketch/SketchMarks.h"
#include "match3/levels/sketch/SketchedLayout.h"

#include <fmt/format.h>

#include <algorithm>
#include <cctype>

namespace Morvane::Match3 {

namespace {

    constexpr char Exit = 'v';
    // There is no 'V', so the exit stays apart from the seven pairs from a to g.
    constexpr std::string_view DoorLetters = "vabcdefgABCDEFG";

    void AddWall(SketchedLayout& layout, Engine::Vector2Int first, Engine::Vector2Int second)
    {
        auto& place = layout.AddObject("wall").SetDictionary("Wall_1").SetDictionary("position");
        place.SetValue("p1_x", first.X);
        place.SetValue("p1_y", first.Y);
        place.SetValue("p2_x", second.X);
        place.SetValue("p2_y", second.Y);
    }

    void AddExit(SketchedLayout& layout, Engine::Vector2Int cell)
    {
        auto& exit = layout.AddObject("exit").SetDictionary("ChipWayout_0");
        SketchedLayout::SetPlace(exit, "cellGridPosition", cell);
        exit.SetDictionary("acceptableChips").SetList("ChipTags").AddValue(std::string("Fish"));
    }

    /// At the other end of the way.
    Engine::Vector2Int FindOtherDoor(const SketchMark& door, const std::vector<SketchMark>& doors)
    {
        const char letter = char(std::islower(door.Letter) ? std::toupper(door.Letter) : std::tolower(door.Letter));
        // Each door looks for its partner, so both ends are checked: with two 'a' and one 'A',
        // each 'a' passes, but 'A' finds two partners and throws.
        if (std::ranges::count(doors, letter, &SketchMark::Letter) != 1)
            throw Engine::FormatError(fmt::format("The door '{}' needs one '{}'", door.Letter, letter));
        return std::ranges::find(doors, letter, &SketchMark::Letter)->Place;
    }

    void AddDoor(SketchedLayout& layout, const SketchMark& door, const std::vector<SketchMark>& doors)
    {
        // Has to come before the search for a partner, which would throw for a 'v'.
        if (door.Letter == Exit)
            return AddExit(layout, door.Place);
        const auto other = FindOtherDoor(door, doors);
        // The way in names both places and the way out only its own, so the link of a pair is
        // written once.
        if (std::islower(door.Letter)) {
            auto& teleport = layout.AddObject("cat-flap-in").SetDictionary("Teleport_0");
            SketchedLayout::SetPlace(teleport, "sourceCellGridPos", door.Place);
            SketchedLayout::SetPlace(teleport, "targetCellGridPos", other);
        } else {
            SketchedLayout::SetPlace(
                layout.AddObject("cat-flap-out").SetDictionary("TeleportOut_0"), "gridPosition", door.Place);
        }
    }

}

void WaysSketch::Describe(Engine::TypeBuilder<WaysSketch>& type)
{
    type.Field("doors", &WaysSketch::Doors).Field("walls", &WaysSketch::Walls).Field("bells", &WaysSketch::Bells);
}

// Reads the drawing anew on each call, and throws like AddTo when it doesn't fit the board. A 'v'
// is lowercase and so doesn't count.
bool WaysSketch::IsTeleportExit(Engine::Vector2Int cell, int height) const
{
    return std::ranges::any_of(FindMarks(Doors, height, DoorLetters),
        [cell](const SketchMark& door) { return door.Place == cell && std::isupper(door.Letter); });
}

void WaysSketch::AddTo(SketchedLayout& layout, int height) const
{
    const auto doors = FindMarks(Doors, height, DoorLetters);
    for (const auto& door : doors)
        AddDoor(layout, door, doors);
    for (const auto& wall : FindMarks(Walls, height, "|_J")) {
        // A '|' closes the cell's right side, a '_' its lower one and a 'J' both: a 'J' at (2, 3)
        // parts it from (3, 3) and from (2, 2).
        if (wall.Letter != '_')
            AddWall(layout, wall.Place, wall.Place + Engine::Vector2Int(1, 0));
        if (wall.Letter != '|')
            AddWall(layout, wall.Place, wall.Place - Engine::Vector2Int(0, 1));
    }
    for (const auto& bell : FindMarks(Bells, height, "*"))
        SketchedLayout::SetPlace(
            layout.AddObject("bell").SetDictionary("ChipCollectableItemComponent_0"), "position", bell.Place);
}

}
