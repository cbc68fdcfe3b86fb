#include "match3/levels/sketch/BlockerSketch.h"

#include "engine/Error.h"
#include "engine/TypeBuilder.h"
#include "engine/content/EnumNames.h"
#include "match3/levels/sketch/LayoutText.h"

#include <fmt/format.h>

#include <algorithm>

namespace Morvane::Match3 {

namespace {

    /// The holder of blockers that are ordinary chips.
    constexpr int OneChip = 0;

    /// How the layout names a kind, and which cells it covers besides its first one.
    struct Form {
        int ChipOrigin;
        int HolderOrigin;
        const char* Part;
        int Health;
        std::vector<Engine::Vector2Int> Cells;
    };

    const Form& GetForm(BlockerSketch::BlockerKind kind)
    {
        static const std::vector<Engine::Vector2Int> square { { 0, 0 }, { 1, 0 }, { 0, -1 }, { 1, -1 } };
        static const Form forms[] = {
            { 100, 101, "HiddenElementBoxComponent", 2, { { 0, 0 }, { 1, 0 } } },
            { 100, 102, "HiddenElementBoxComponent", 2, { { 0, 0 }, { 0, -1 } } },
            { 110, 111, "ColorElementsHolder", 4, square },
            { 120, 121, "Blocker2X2Holder", 3, square },
            { 130, 131, "BarrierChip", 0, {} },
            { 140, 141, "ProjectileHolder", 9, square },
            { 140, 142, "ProjectileHolder", 10, square },
            { 143, OneChip, "", 3, { { 0, 0 } } },
            { 144, OneChip, "", 3, { { 0, 0 } } },
            { 150, OneChip, "", 2, { { 0, 0 } } },
            { 160, 161, "UnderlayGeneratorBox", 3, square },
        };
        return forms[size_t(kind)];
    }

    std::string GetColorName(char letter)
    {
        for (const char* name : { "Red", "Green", "Blue", "Yellow", "Purple" })
            if (name[0] == letter)
                return name;
        throw Engine::FormatError(fmt::format("There is no color '{}'", letter));
    }

    std::string DescribeChip(int origin, Engine::Vector2Int cell, int health)
    {
        return LayoutText::DescribeObject(origin,
            fmt::format(
                R"("ChipComponent_0": {{ "cellGridPosition": {} }}, "HealthController_1": {{ "max_health": {} }})",
                LayoutText::DescribePlace(cell), health));
    }

}

void BlockerSketch::Describe(Engine::TypeBuilder<BlockerSketch>& type)
{
    type.Field("kind", &BlockerSketch::Kind)
        .Field("health", &BlockerSketch::Health)
        .Field("empty", &BlockerSketch::IsEmpty)
        .Field("colors", &BlockerSketch::Colors);
}

std::string BlockerSketch::DescribeContent() const
{
    if (IsEmpty)
        return R"(, "containsElement": false)";
    if (Kind != BlockerKind::Shelf)
        return {};
    if (Colors.size() != 4)
        throw Engine::FormatError("A shelf has four places, not " + std::to_string(Colors.size()));
    return fmt::format(
        R"(, "colorElements": {{ "UpLeft": "{}", "UpRight": "{}", "DownLeft": "{}", "DownRight": "{}" }})",
        GetColorName(Colors[0]), GetColorName(Colors[1]), GetColorName(Colors[2]), GetColorName(Colors[3]));
}

/// The next blocker's cells, in the order of its layout, from the upper left of those that are left.
std::vector<Engine::Vector2Int> BlockerSketch::TakeCells(std::vector<Engine::Vector2Int>& cells) const
{
    const auto first = cells.front();
    const auto contains = [&](Engine::Vector2Int cell) { return std::ranges::find(cells, cell) != cells.end(); };
    std::vector<Engine::Vector2Int> taken;
    if (Kind == BlockerKind::Fence) {
        const Engine::Vector2Int right { 1, 0 };
        const Engine::Vector2Int down { 0, -1 };
        for (auto cell = first; contains(cell); cell += contains(first + right) ? right : down)
            taken.push_back(cell);
    } else {
        for (const auto offset : GetForm(Kind).Cells)
            taken.push_back(first + offset);
    }
    if (!std::ranges::all_of(taken, contains))
        throw Engine::FormatError(
            fmt::format("A {} that begins at ({}, {}) is not whole", Engine::GetEnumName(Kind), first.X, first.Y));
    std::erase_if(cells, [&](auto cell) { return std::ranges::find(taken, cell) != taken.end(); });
    return taken;
}

std::vector<std::string> BlockerSketch::DescribeObjects(std::vector<Engine::Vector2Int> cells) const
{
    const auto& form = GetForm(Kind);
    std::ranges::sort(cells, {}, [](auto cell) { return std::pair(-cell.Y, cell.X); });
    std::vector<std::string> objects;
    std::vector<std::string> holders;
    while (!cells.empty()) {
        int health = Health > 0 ? Health : form.Health;
        std::vector<std::string> places;
        for (const auto cell : TakeCells(cells)) {
            places.push_back(LayoutText::DescribePlace(cell));
            objects.push_back(DescribeChip(form.ChipOrigin, cell, form.HolderOrigin == OneChip ? health : 1));
        }
        if (form.HolderOrigin == OneChip)
            continue;
        if (Kind == BlockerKind::Fence)
            health = int(places.size());
        holders.push_back(LayoutText::DescribeObject(form.HolderOrigin,
            fmt::format(R"("HealthController_0": {{ "max_health": {} }}, "{}_1": {{ "stubChipPositions": [ {} ]{} }})",
                health, form.Part, fmt::join(places, ", "), DescribeContent())));
    }
    objects.insert(objects.end(), holders.begin(), holders.end());
    return objects;
}

}
