/*
 * Turns a board's drawn letters into the tree of sections and objects that the level builder
 * reads. ToLayout first puts the drawing into Letters, which counts rows from the bottom and
 * throws for unknown letters. It then finds the dispensers once, because the generation rules and
 * the cells both rely on their order: a cell names its special rules by number, dispensers first,
 * then incoming chips. Cells go in before the chips, blockers, layers and ways that lie on them.
 */
#include "match3/levels/sketch/BoardSketch.h"

#include "engine/Error.h"
#include "engine/TypeBuilder.h"
#include "match3/levels/sketch/SketchMarks.h"
#include "match3/levels/sketch/SketchedLayout.h"
#include "match3/rules/generation/GenerationStage.h"
#include "match3/rules/generation/PredefinedVariativeChip.h"

#include <fmt/format.h>

#include <algorithm>
#include <set>
#include <string_view>
#include <utility>

namespace Morvane::Match3 {

namespace {

    constexpr char NoCell = '#';

    /// None for letters without a cell.
    Direction FindGravity(char letter)
    {
        // Whatever holds a cell but is no arrow falls down: '.' and the letters of chips, blockers
        // and dispensers alike.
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

    /// The sketch with y upwards, as the game counts.
    class Letters {
    public:
        // ReadRows has taken out the blanks and made sure that the rows are equally long, so the
        // first row's width holds for all. After the reversal _rows[0] is the bottom row: of nine
        // drawn rows, the top one gets y = 8.
        Letters(std::vector<std::string> rows, std::string_view known)
            : _rows(ReadRows(std::move(rows)))
        {
            std::ranges::reverse(_rows);
            for (const auto& row : _rows)
                for (const char letter : row)
                    if (known.find(letter) == std::string_view::npos)
                        throw Engine::FormatError(fmt::format("Nothing says what '{}' stands for", letter));
        }

        int GetWidth() const { return int(_rows.front().size()); }
        int GetHeight() const { return int(_rows.size()); }

        // Places outside the board count as gaps, so IsSource can look across the border without
        // checking first.
        char Get(Engine::Vector2Int place) const
        {
            const bool isInside = place.Y >= 0 && place.Y < GetHeight() && place.X >= 0 && place.X < GetWidth();
            return isInside ? _rows[size_t(place.Y)][size_t(place.X)] : NoCell;
        }

        // Goes from the bottom row up and from left to right, without the gaps. This order numbers
        // the dispensers and so their rules.
        template <class Visitor>
        void Visit(const Visitor& visitor) const
        {
            for (int y = 0; y < GetHeight(); ++y)
                for (int x = 0; x < GetWidth(); ++x)
                    if (Get({ x, y }) != NoCell)
                        visitor(Engine::Vector2Int { x, y }, Get({ x, y }));
        }

        /// Whether no chip can come into the cell. Those from aside count only behind a gap.
        bool IsSource(Engine::Vector2Int cell) const
        {
            // Needs a cell with a gravity, as Visit gives them, because the walk back must have a
            // direction. A neighbour that sends chips straight in settles it at once; one that
            // sends them diagonally is only noted, since it depends on what lies behind the cell.
            bool isFedFromAside = false;
            for (const auto gravity : { Direction::Up, Direction::Down, Direction::Left, Direction::Right }) {
                const auto isFedAlong = [&](Direction way) {
                    return FindGravity(Get(cell - GetOffset(way))) == gravity;
                };
                // Neighbours that flow against the cell's own gravity don't feed it: a '^' below a
                // falling cell is passed over.
                if (gravity == GetMirrored(FindGravity(Get(cell))))
                    continue;
                // It is the neighbour's gravity that counts here, not the cell's: a '>' on the
                // left feeds a cell that falls down.
                if (isFedAlong(gravity))
                    return false;
                isFedFromAside |= isFedAlong(Rotate45CW(gravity)) || isFedAlong(Rotate45CCW(gravity));
            }
            // Walks back to the border. If all cells fall and (1, 3) is a gap, (1, 2) is fed from
            // (0, 3) and (2, 3) and is no source, provided that (1, 4) is a cell. With nothing but
            // gaps above, it is a source, whatever stands aside.
            const auto back = -GetOffset(FindGravity(Get(cell)));
            for (auto place = cell + back;
                place.X >= 0 && place.X < GetWidth() && place.Y >= 0 && place.Y < GetHeight(); place += back)
                if (Get(place) != NoCell)
                    return !isFedFromAside;
            return true;
        }

    private:
        std::vector<std::string> _rows; ///< bottom row first
    };

    /// All of the board's dispensers, in the order of their rules.
    using PlacedDispensers = std::vector<std::pair<Engine::Vector2Int, const DispenserSketch*>>;

    // A dispenser's index in the result is also the number of its special rule. The pointers lead
    // into the given sketches, which must outlive the result.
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

    void AddCells(
        SketchedLayout& layout, const Letters& letters, const BoardSketch& board, const PlacedDispensers& dispensers)
    {
        letters.Visit([&](Engine::Vector2Int place, char letter) {
            const auto dispenser = std::ranges::find(dispensers, place, &PlacedDispensers::value_type::first);
            const bool isDispenser = dispenser != dispensers.end();
            // A teleport brings chips to its exit, so a cell there gets no generator even when no
            // neighbour feeds it. A dispenser on such a cell stays a dispenser.
            const bool isSource =
                isDispenser || (letters.IsSource(place) && !board.Ways.IsTeleportExit(place, letters.GetHeight()));
            auto& parts = layout.AddObject(isDispenser ? "dispenser" : isSource ? "generating-cell" : "cell");
            auto& cell = parts.SetDictionary("CellComponent_0");
            SketchedLayout::SetPlace(cell, "gridPosition", place);
            cell.SetValue("gravityDir", int(FindGravity(letter)));
            if (!isSource)
                return;
            auto& generator = parts.SetDictionary("GeneratorComponent_1");
            SketchedLayout::SetPlace(generator, "cellGridPosition", place);
            auto& rules = generator.SetList("specialRules");
            // The numbers are positions in the list that AddGeneration writes. With two dispensers
            // and one incoming chip, the second dispenser's cell gets 1 and 2, an ordinary source
            // only 2.
            if (isDispenser)
                rules.AddValue(int(dispenser - dispensers.begin()));
            // With zones, goal chips come in only at the sources of the last one; without zones,
            // at every source.
            if (board.Zones.empty() || board.Zones.back().Contains(place))
                for (size_t i = 0; i < board.Incoming.GetCount(); ++i)
                    rules.AddValue(int(dispensers.size() + i));
        });
    }

    void AddChips(SketchedLayout& layout, const Letters& letters)
    {
        letters.Visit([&](Engine::Vector2Int place, char letter) {
            if (const auto* chip = layout.GetPieces().GetChips().Find(std::string(1, letter)))
                SketchedLayout::SetPlace(
                    layout.AddObject(*chip).SetDictionary("ChipComponent_0"), "cellGridPosition", place);
        });
    }

    void AddBlockers(SketchedLayout& layout, const Letters& letters, char blocker, const BlockerSketch& sketch)
    {
        std::vector<Engine::Vector2Int> cells;
        letters.Visit([&](Engine::Vector2Int place, char letter) {
            if (letter == blocker)
                cells.push_back(place);
        });
        sketch.AddTo(layout, std::move(cells));
    }

    using Weights = Core::KeyValueList<BoardPieces::Template, int>;

    // The result follows the order of the game's chips, not that of the colours. "RRG" gives R the
    // weight 2 and G the weight 1; other chips are left out rather than given 0.
    Weights GetWeights(const BoardPieces& pieces, const std::string& colors)
    {
        Weights weights;
        // The next loop would silently skip a letter that is no chip, so each is looked up here
        // first.
        for (const char letter : colors)
            pieces.GetChip({ letter }); // throws when there is none
        for (const auto& [letter, chip] : pieces.GetChips())
            if (const auto weight = std::ranges::count(colors, letter.at(0)))
                weights.Add(chip, int(weight));
        return weights;
    }

    void AddGeneration(SketchedLayout& layout, const BoardSketch& board, const PlacedDispensers& dispensers)
    {
        const auto& pieces = layout.GetPieces();
        auto& generation = layout.GetSection("GenerationSystem");
        generation.SetValue("iterationsCount", 10);
        generation.SetValue("triesCount", 10);
        generation.SetValue("chipsBeforeReducing", 20);
        auto& specialRules = generation.SetList("specialRules");
        // Must stay before the loop over the incoming chips, or the numbers in the cells would
        // point to the wrong rules.
        for (const auto& [place, dispenser] : dispensers)
            dispenser->DescribeRule(layout, specialRules.AddDictionary());
        for (const auto& [letter, incoming] : board.Incoming)
            incoming.DescribeRule(layout, pieces.GetChip(letter), specialRules.AddDictionary());

        auto& rules = generation.SetList("rules");
        // Writes the weights out at once, so those added after the first call reach only the
        // second rule.
        const auto addRule = [&](const std::string& name, GenerationStage stage, const Weights& weights) {
            auto& rule = rules.AddDictionary();
            rule.SetValue("Stage", int(stage));
            rule.SetValue("Name", name);
            auto& random = layout.SetObject(rule.SetDictionary("ChipRule"), pieces.GetPart("random-chips"));
            layout.SetWeights(random, "chipWeights", weights);
        };
        auto weights = GetWeights(pieces, board.Colors);
        addRule("First chips", GenerationStage::FieldInitialization, weights);
        // Adds the default colours that the board lacks: "RGB" leaves Y and P with weight 0 in the
        // second rule. The loop keeps the temporary sketch alive while it reads from it.
        for (const char letter : BoardSketch().Colors) // the others join in after a win, so that the board soon rests
            if (board.Colors.find(letter) == std::string::npos)
                weights.Add(pieces.GetChip({ letter }), 0);
        addRule("New chips", GenerationStage::Generators, weights);
    }

    /// What is drawn in changing colours gets none that is drawn as it stays: together they could match.
    void AddChangingColors(SketchedLayout& layout, const Letters& letters, std::string colors)
    {
        std::set<int> variations;
        letters.Visit([&](Engine::Vector2Int, char letter) {
            // Removes a drawn colour however often it is listed. The string is a copy, so the
            // board's own colours stay as they are.
            std::erase(colors, letter);
            const auto* chip = layout.GetPieces().GetChips().Find(std::string(1, letter));
            if (const auto changing = chip ? (*chip)->Get<PredefinedVariativeChip>() : nullptr)
                variations.insert(changing->GetVariationId());
        });
        const auto weights = GetWeights(layout.GetPieces(), colors);
        // Each variation needs a different colour: if R and G of "RGBYP" are drawn, three are
        // left, enough for three variations but not for four. A colour listed twice still counts
        // once.
        if (weights.GetCount() < variations.size())
            throw Engine::FormatError("Too few colors are left for the chips in changing colors");
        auto& list = layout.GetSection("PredefinedVariativeChipGenerationSystem").SetList("ChipsVariationCollection");
        for (const int variation : variations) {
            auto& item = list.AddDictionary();
            item.SetValue("VariationId", variation);
            layout.SetWeights(item, "ChipWeights", weights);
        }
    }

    /// Beyond its borders a zone shows its frame; the next zones stand apart.
    void DescribeZone(Core::DictionaryNode& section, const Engine::RectInt& zone)
    {
        // The numbers go in unturned: a zone's Y counts from the bottom row, as do the places that
        // AddCells tests against it.
        for (const char* name : { "Rect", "ActiveRect" }) {
            auto& rect = section.SetDictionary(name);
            rect.SetValue("x", zone.X);
            rect.SetValue("y", zone.Y);
            rect.SetValue("width", zone.Width);
            rect.SetValue("height", zone.Height);
        }
        for (const char* side : { "Left", "Right", "Top", "Bottom" })
            section.SetValue(fmt::format("Is{}BorderWide", side), true);
    }

}

void BoardSketch::Describe(Engine::TypeBuilder<BoardSketch>& type)
{
    type.Field("rows", &BoardSketch::Rows)
        .Field("colors", &BoardSketch::Colors)
        .Field("blockers", &BoardSketch::Blockers)
        .Field("dispensers", &BoardSketch::Dispensers)
        .Field("incoming", &BoardSketch::Incoming)
        .Field("layers", &BoardSketch::Layers)
        .Field("ways", &BoardSketch::Ways)
        .Field("zones", &BoardSketch::Zones);
}

std::unique_ptr<Core::DictionaryNode> BoardSketch::ToLayout(LevelBuilderOriginsFactory& origins) const
{
    SketchedLayout layout(origins);
    const auto& pieces = layout.GetPieces();
    // The signs that every board knows; the letters of chips, blockers and dispensers join them.
    // Incoming adds none, as its letters are those of chips.
    std::string known = ".<>^#";
    for (const auto& names : { pieces.GetChips().GetKeys(), Blockers.GetKeys(), Dispensers.GetKeys() })
        for (const auto& letter : names)
            known += letter;
    const Letters letters(Rows, known);
    const auto dispensers = FindDispensers(letters, Dispensers);

    AddGeneration(layout, *this, dispensers);
    AddChangingColors(layout, letters, Colors);
    auto& collectable = layout.GetSection("ChipCollectableItemSystem");
    // Each swap of ordinary chips brings a bell, so that nobody waits for the last one.
    collectable.SetValue("_turnsToGenerateForSure", 1);
    collectable.SetValue("_generationDensity", 100);
    collectable.SetDictionary("_chipTags").SetList("ChipTags").AddValue(std::string("Coloured"));
    auto& zones = layout.GetSection("GridZoneSystem").SetList("Zones");
    for (const auto& zone : Zones)
        DescribeZone(layout.SetObject(zones.AddDictionary(), pieces.GetPart("zone")), zone);

    AddCells(layout, letters, *this, dispensers); // first: a chip looks for its own at once
    AddChips(layout, letters);
    for (const auto& [letter, sketch] : Blockers)
        AddBlockers(layout, letters, letter.at(0), sketch);
    // Layers and ways are drawn top row first too, and need the height to count their rows from
    // the bottom.
    Layers.AddTo(layout, letters.GetHeight());
    Ways.AddTo(layout, letters.GetHeight());
    // Comes last, because it moves the sections and objects out of the layout.
    return layout.Take({ letters.GetWidth(), letters.GetHeight() });
}

}
