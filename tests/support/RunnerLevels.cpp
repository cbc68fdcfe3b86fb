/*
 * Composes levels as JSON text, for a board given either by its size and colours or by rows of
 * letters, and returns a reference to the path under which the text was loaded. Both ways end in
 * one helper that provides the goal and wraps the board's field in the rest of the level. A filled
 * board is described by rows of dots, while a drawn one becomes a layout of cells and chips,
 * serialized and put into the level as a quoted string.
 */
#include "support/RunnerLevels.h"

#include "core/state/JsonNodeSerializer.h"
#include "engine/Error.h"
#include "engine/content/AssetStore.h"
#include "match3/levels/LevelBuilderOriginsFactory.h"
#include "match3/levels/sketch/SketchedLayout.h"
#include "match3/presentation/hud/ChipTagIconSettings.h"
#include "support/Board.h"
#include "support/ChipLetters.h"

#include <fmt/ranges.h>

#include <algorithm>
#include <iomanip>
#include <sstream>
#include <string_view>

namespace Morvane::Match3 {

namespace {

    // The first letters are used: 3 colours give "RGB", and a number above 5 still gives these
    // five.
    constexpr std::string_view Colors = "RGBYP";
    constexpr int SeedOfDrawnBoards = 1;

    // Puts a backslash before each quote and backslash, so that JSON can be carried as a string
    // inside JSON. Line breaks pass through as they are, so the text must have none.
    std::string Quote(std::string_view text)
    {
        std::ostringstream quoted;
        quoted << std::quoted(text);
        return quoted.str();
    }

    constexpr auto GoalTag = "match3/tags/board-runner";

    void AddGoal()
    {
        auto& assets = Engine::AssetStore::Current();
        // Once the goal is in the store there is nothing to do; going on would add another entry
        // to the icon list for each level.
        if (assets.Load(RunnerLevels::Goal))
            return;
        // The tag is loaded before the goal, whose text names it by path.
        const auto tag = std::dynamic_pointer_cast<ChipTag>(assets.LoadText(GoalTag, R"({ "type": "ChipTag" })"));
        using Icons = Core::KeyValueList<Engine::AssetRef<ChipTag>, Engine::AssetRef<Engine::Picture>>;
        // The new tag borrows the picture of the list's first entry, so the list must not be
        // empty.
        if (const auto icons = assets.Load<ChipTagIconSettings>("match3/hud/icons")) {
            auto& list = GetField<Icons>(*icons, "_chipTagIcons");
            list.Add(tag, list.begin()->second);
        }
        assets.LoadText(RunnerLevels::Goal,
            fmt::format(
                R"({{ "type": "ChipConsumptionGoal", "_requiredChipTag": "{}", "_chipGenerationHandlerOrder": "Goals",
                    "_defaultHelperPrefab": "match3/goals/helper" }})",
                GoalTag));
    }

    /// The board is one field of the level, as in its file.
    LevelReference Add(int seed, const std::string& board)
    {
        AddGoal();
        const std::string path = "match3/levels/board-runner";
        Engine::AssetStore::Current().LoadText(path,
            fmt::format(R"({{ "type": "Level", "_randomSeeds": [ {} ], "_goals": [ [ "{}", 1 ] ],
                "_limitations": [ [ "match3/goals/Moves", 1000 ] ], {} }})",
                seed, RunnerLevels::Goal, board));
        return LevelReference(path);
    }

    // Calls the visitor with the place and letter of each character but '#', which stands for a
    // gap in the board. The index of a row is its y, so whoever needs y to grow upwards must turn
    // the rows round before.
    template <class Visitor>
    void VisitCells(const std::vector<std::string>& rows, const Visitor& visitor)
    {
        for (int y = 0; y < int(rows.size()); ++y)
            for (int x = 0; x < int(rows[size_t(y)].size()); ++x)
                if (const char letter = rows[size_t(y)][size_t(x)]; letter != '#')
                    visitor(Engine::Vector2Int { x, y }, letter);
    }

}

LevelReference RunnerLevels::MakeFilled(Engine::Vector2Int size, int seed, int colors)
{
    // A size of 3 by 2 with two colours gives the rows "..." and "..." and the colours "RG".
    const std::vector rows(size_t(size.Y), Quote(std::string(size_t(size.X), '.')));
    return Add(seed,
        fmt::format(R"("_board": {{ "rows": [ {} ], "colors": "{}" }})", fmt::join(rows, ", "),
            Colors.substr(0, size_t(colors))));
}

LevelReference RunnerLevels::MakeDrawn(std::vector<std::string> rows)
{
    // Rows come top first, but y counts from the bottom. From "R." above "#G", R lands at (0, 1)
    // and G at (1, 0).
    std::ranges::reverse(rows);
    // This also holds for no rows at all, so the first row can be asked for its length further
    // down.
    if (std::ranges::all_of(rows, [](const auto& row) { return row.find_first_not_of('#') == row.npos; }))
        throw Engine::FormatError("a board needs a cell");
    SketchedLayout layout(*Engine::AssetStore::Current().Load<LevelBuilderOriginsFactory>("match3/origins"));
    // Dots get a cell too. The cells are told to generate no chip, which leaves just the drawn
    // ones.
    VisitCells(rows, [&](Engine::Vector2Int place, char) {
        auto& cell = layout.AddObject("cell").SetDictionary("CellComponent_0");
        cell.SetValue("hasGenChip", false);
        SketchedLayout::SetPlace(cell, "gridPosition", place);
    });
    VisitCells(rows, [&](Engine::Vector2Int place, char letter) {
        // A dot means a cell without a chip, so its null is no error; for another letter null
        // means that no chip has it.
        const auto origin = letter == '.' ? nullptr : ChipLetters::FindOrigin(letter);
        if (origin)
            SketchedLayout::SetPlace(
                layout.AddObject(origin).SetDictionary("ChipComponent_0"), "cellGridPosition", place);
        else if (letter != '.')
            throw Engine::FormatError(fmt::format("no chip has the letter '{}'", letter));
    });
    // The width is taken from the lowest row, so the rows are expected to be equally long.
    const auto made = layout.Take({ int(rows.front().size()), int(rows.size()) });
    return Add(SeedOfDrawnBoards,
        "\"_levelLayout\": " +
            Quote(Core::JsonNodeSerializer(Core::JsonNodeSerializer::Layout::Compact).Serialize(*made)));
}

}
