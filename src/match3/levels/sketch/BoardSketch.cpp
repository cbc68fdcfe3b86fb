#include "match3/levels/sketch/BoardSketch.h"

#include "engine/Error.h"
#include "engine/TypeBuilder.h"
#include "match3/levels/sketch/LayoutText.h"

#include <fmt/format.h>

#include <algorithm>
#include <optional>
#include <string_view>
#include <utility>

namespace Morvane::Match3 {

namespace {

    /// The numbers that the game's templates have in the layout.
    constexpr int CellOrigin = 1;
    constexpr int GeneratingCellOrigin = 2;
    constexpr int DispenserCellOrigin = 3;
    constexpr int FirstChipOrigin = 10;
    constexpr int RandomRuleOrigin = 50;
    constexpr int ZoneOrigin = 60;

    constexpr std::string_view ChipLetters = "RGBYPFMT";
    constexpr char NoCell = '#';

    /// None for letters without a cell.
    Direction FindGravity(char letter)
    {
        switch (letter) {
        case '<':
            return Direction::Left;
        case '>':
            return Direction::Right;
        case '^':
            return Direction::Up;
        case NoCell:
            return Direction::None;
        default:
            return Direction::Down;
        }
    }

    int GetChipOrigin(char letter) { return FirstChipOrigin + int(ChipLetters.find(letter)); }
    bool IsChip(char letter) { return ChipLetters.find(letter) != ChipLetters.npos; }

    /// The sketch with y upwards, as the game counts.
    class Letters {
    public:
        explicit Letters(std::vector<std::string> rows, std::string_view named)
            : _rows(std::move(rows))
        {
            std::ranges::reverse(_rows);
            for (auto& row : _rows) {
                std::erase(row, ' ');
                _width = std::max(_width, int(row.size()));
                for (const char letter : row)
                    if (!IsChip(letter) && std::string_view(".<>^#").find(letter) == std::string_view::npos &&
                        named.find(letter) == std::string_view::npos)
                        throw Engine::FormatError(fmt::format("A board can't hold '{}'", letter));
            }
        }

        int GetWidth() const { return _width; }
        int GetHeight() const { return int(_rows.size()); }

        char Get(Engine::Vector2Int place) const
        {
            const bool isInside =
                place.Y >= 0 && place.Y < GetHeight() && place.X >= 0 && place.X < int(_rows[size_t(place.Y)].size());
            return isInside ? _rows[size_t(place.Y)][size_t(place.X)] : NoCell;
        }

        template <class Visitor>
        void Visit(const Visitor& visitor) const
        {
            for (int y = 0; y < GetHeight(); ++y)
                for (int x = 0; x < _width; ++x)
                    if (Get({ x, y }) != NoCell)
                        visitor(Engine::Vector2Int { x, y }, Get({ x, y }));
        }

        /// Whether no chip can come straight into the cell. What lies behind a gap is fed from aside.
        bool IsSource(Engine::Vector2Int cell) const
        {
            for (const auto direction : { Direction::Up, Direction::Down, Direction::Left, Direction::Right })
                if (FindGravity(Get(cell - GetOffset(direction))) == direction)
                    return false;
            const auto back = -GetOffset(FindGravity(Get(cell)));
            for (auto place = cell + back; place.X >= 0 && place.X < _width && place.Y >= 0 && place.Y < GetHeight();
                place += back)
                if (Get(place) != NoCell)
                    return false;
            return true;
        }

    private:
        std::vector<std::string> _rows; ///< bottom row first
        int _width = 0;
    };

    /// New chips come in here; from a dispenser, special ones by its own rule among them.
    std::string DescribeGeneratingCell(const std::string& parts, Engine::Vector2Int place, std::optional<int> rule)
    {
        return LayoutText::DescribeObject(rule ? DispenserCellOrigin : GeneratingCellOrigin,
            fmt::format(R"({}, "GeneratorComponent_1": {{ "cellGridPosition": {}, "specialRules": [ {} ] }})", parts,
                LayoutText::DescribePlace(place), rule ? std::to_string(*rule) : ""));
    }

    /// All of the board's dispensers, in the order of their rules.
    using PlacedDispensers = std::vector<std::pair<Engine::Vector2Int, const DispenserSketch*>>;

    PlacedDispensers FindDispensers(
        const Letters& letters, const Core::KeyValueList<std::string, DispenserSketch>& sketches)
    {
        PlacedDispensers found;
        letters.Visit([&](Engine::Vector2Int place, char letter) {
            const auto* sketch = sketches.Find(std::string(1, letter));
            if (sketch && !letters.IsSource(place))
                throw Engine::FormatError(fmt::format("No chips come in at ({}, {})", place.X, place.Y));
            if (sketch)
                found.emplace_back(place, sketch);
        });
        return found;
    }

    /// Cells first: a chip looks for its own at once.
    std::vector<std::string> DescribeObjects(
        const Letters& letters, const WaysSketch& ways, const PlacedDispensers& dispensers)
    {
        std::vector<std::string> objects;
        letters.Visit([&](Engine::Vector2Int place, char letter) {
            const auto parts = fmt::format(R"("CellComponent_0": {{ "gridPosition": {}, "gravityDir": {} }})",
                LayoutText::DescribePlace(place), int(FindGravity(letter)));
            const auto dispenser = std::ranges::find(dispensers, place, &PlacedDispensers::value_type::first);
            if (dispenser != dispensers.end())
                objects.push_back(DescribeGeneratingCell(parts, place, int(dispenser - dispensers.begin())));
            else if (letters.IsSource(place) && !ways.IsTeleportExit(place, letters.GetHeight()))
                objects.push_back(DescribeGeneratingCell(parts, place, {}));
            else
                objects.push_back(LayoutText::DescribeObject(CellOrigin, parts));
        });
        letters.Visit([&](Engine::Vector2Int place, char letter) {
            if (IsChip(letter))
                objects.push_back(LayoutText::DescribeObject(GetChipOrigin(letter),
                    R"("ChipComponent_0": { "cellGridPosition": )" + LayoutText::DescribePlace(place) + " }"));
        });
        return objects;
    }

    std::vector<std::string> DescribeBlockers(const Letters& letters, char blocker, const BlockerSketch& sketch)
    {
        std::vector<Engine::Vector2Int> cells;
        letters.Visit([&](Engine::Vector2Int place, char letter) {
            if (letter == blocker)
                cells.push_back(place);
        });
        return sketch.DescribeObjects(std::move(cells));
    }

    /// The same chips at the beginning and later.
    std::string DescribeGeneration(const std::string& colors, const PlacedDispensers& dispensers)
    {
        std::vector<std::string> weights;
        for (const char color : ChipLetters)
            if (const auto weight = std::ranges::count(colors, color))
                weights.push_back(fmt::format(R"({{ "OriginId": {}, "Value": {} }})", GetChipOrigin(color), weight));
        std::vector<std::string> special;
        for (const auto& [place, dispenser] : dispensers)
            special.push_back(dispenser->DescribeRule());
        return fmt::format(
            R"({{ "iterationsCount": 10, "triesCount": 10, "chipsBeforeReducing": 20, "specialRules": [ {} ],
                "rules": [ {{ "Stage": 3, "Name": "Colours",
                    "ChipRule": {{ "Factory": {}, "Object": {{ "chipWeights": {{ "Items": [ {} ] }} }} }} }} ] }})",
            fmt::join(special, ", "), RandomRuleOrigin, fmt::join(weights, ", "));
    }

    /// Beyond its borders a zone shows its frame; the next zones stand apart.
    std::string DescribeZone(const Engine::RectInt& zone)
    {
        const auto rect = fmt::format(
            R"({{ "x": {}, "y": {}, "width": {}, "height": {} }})", zone.X, zone.Y, zone.Width, zone.Height);
        return fmt::format(
            R"({{ "Factory": {}, "Object": {{ "Rect": {}, "ActiveRect": {}, "IsLeftBorderWide": true,
                "IsRightBorderWide": true, "IsTopBorderWide": true, "IsBottomBorderWide": true }} }})",
            ZoneOrigin, rect, rect);
    }

}

void BoardSketch::Describe(Engine::TypeBuilder<BoardSketch>& type)
{
    type.Field("rows", &BoardSketch::Rows)
        .Field("colors", &BoardSketch::Colors)
        .Field("blockers", &BoardSketch::Blockers)
        .Field("dispensers", &BoardSketch::Dispensers)
        .Field("layers", &BoardSketch::Layers)
        .Field("ways", &BoardSketch::Ways)
        .Field("zones", &BoardSketch::Zones);
}

std::string BoardSketch::ToLayout() const
{
    std::string named;
    for (const auto& [letter, sketch] : Blockers)
        named += letter;
    for (const auto& [letter, sketch] : Dispensers)
        named += letter;
    const Letters letters(Rows, named);
    const auto dispensers = FindDispensers(letters, Dispensers);
    auto objects = DescribeObjects(letters, Ways, dispensers);
    for (const auto& [letter, sketch] : Blockers)
        std::ranges::move(DescribeBlockers(letters, letter.at(0), sketch), std::back_inserter(objects));
    std::ranges::move(Layers.DescribeObjects(letters.GetHeight()), std::back_inserter(objects));
    std::ranges::move(Ways.DescribeObjects(letters.GetHeight()), std::back_inserter(objects));
    std::vector<std::string> zones;
    std::ranges::transform(Zones, std::back_inserter(zones), DescribeZone);
    return fmt::format(R"({{ "GenerationSystem": {},
        "ChipCollectableItemSystem": {{ "_chipTags": {{ "ChipTags": [ "Coloured" ] }} }},
        "GridZoneSystem": {{ "Zones": [ {} ] }},
        "GridSystem": {{ "width": {}, "height": {}, "SynchronizableRoots": [ {} ] }} }})",
        DescribeGeneration(Colors, dispensers), fmt::join(zones, ", "), letters.GetWidth(), letters.GetHeight(),
        fmt::join(objects, ",\n"));
}

}
