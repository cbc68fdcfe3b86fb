/*
 * Turns the cells that a designer marked for one kind of blocker into layout objects, as JSON
 * texts. DescribeObjects sorts the cells, cuts them into whole blockers by the kind's form, and
 * writes a chip for each covered cell and one holder for each blocker.
 */
#include "match3/levels/BlockerSketch.h"

#include "engine/Error.h"
#include "engine/TypeBuilder.h"
#include "engine/content/EnumNames.h"

#include <fmt/format.h>

#include <algorithm>

namespace Morvane::Match3 {

namespace {

    /// How the layout names a kind, and which cells it covers besides its first one.
    struct Form {
        int ChipOrigin;
        int HolderOrigin;
        const char* Part;
        std::vector<Engine::Vector2Int> Cells;
    };

    const Form& GetForm(BlockerSketch::BlockerKind kind)
    {
        // The number of a kind is its index here, so the entries must stand in the order of
        // BlockerKind.
        static const Form forms[] = {
            { 100, 101, "HiddenElementBoxComponent", { { 0, 0 }, { 1, 0 } } },
            { 100, 102, "HiddenElementBoxComponent", { { 0, 0 }, { 0, -1 } } },
        };
        return forms[size_t(kind)];
    }

    std::string DescribePlace(Engine::Vector2Int cell)
    {
        return fmt::format(R"({{ "x": {}, "y": {} }})", cell.X, cell.Y);
    }

    std::string DescribeChip(int origin, Engine::Vector2Int cell)
    {
        // Doubled braces are how fmt writes a single one; the lone pairs take the arguments.
        return fmt::format(
            R"({{ "Factory": {}, "Object": {{ "children": {{ "ChipComponent_0": {{ "cellGridPosition": {} }} }} }} }})",
            origin, DescribePlace(cell));
    }

}

void BlockerSketch::Describe(Engine::TypeBuilder<BlockerSketch>& type)
{
    type.Field("kind", &BlockerSketch::Kind)
        .Field("health", &BlockerSketch::Health)
        .Field("empty", &BlockerSketch::IsEmpty);
}

std::vector<std::string> BlockerSketch::DescribeObjects(std::vector<Engine::Vector2Int> cells) const
{
    const auto& form = GetForm(Kind);
    // Top row first, then from left to right. Both forms reach only to the right or downwards, so
    // the first cell left is always where a blocker begins: for the wide form, x = 0 to 3 in one
    // row gives the pairs 0, 1 and 2, 3.
    std::ranges::sort(cells, {}, [](auto cell) { return std::pair(-cell.Y, cell.X); });
    std::vector<std::string> objects;
    std::vector<std::string> holders;
    while (!cells.empty()) {
        // A copy, as the loop below erases this cell from the list.
        const auto first = cells.front();
        std::vector<std::string> places;
        for (const auto offset : form.Cells) {
            // Every covered cell must still be free. With three cells in a row, the wide form
            // takes two, and the third throws because its neighbour is not there. Equal cells are
            // erased together and count once.
            if (std::erase(cells, first + offset) == 0)
                throw Engine::FormatError(fmt::format(
                    "A {} that begins at ({}, {}) is not whole", Engine::GetEnumName(Kind), first.X, first.Y));
            places.push_back(DescribePlace(first + offset));
            objects.push_back(DescribeChip(form.ChipOrigin, first + offset));
        }
        holders.push_back(fmt::format(R"({{ "Factory": {}, "Object": {{ "children": {{
                "HealthController_0": {{ "max_health": {} }},
                "{}_1": {{ "stubChipPositions": [ {} ], "containsElement": {} }} }} }} }})",
            form.HolderOrigin, Health, form.Part, fmt::join(places, ", "), !IsEmpty));
    }
    objects.insert(objects.end(), holders.begin(), holders.end());
    return objects;
}

}
