/*
 * Turns the cells that a sketch marks for one kind of blocker into objects of the layout. AddTo
 * sorts the cells, has TakeCells cut them into blockers, and then adds a chip for each cell and,
 * for kinds with a holder, one holder for each blocker. Y grows upwards, so lower rows have
 * smaller values. The cells are shared out before the first object is added, so cells that don't
 * make whole blockers throw while the layout is still untouched.
 */
#include "match3/levels/sketch/BlockerSketch.h"

#include "engine/Error.h"
#include "engine/TypeBuilder.h"
#include "match3/levels/sketch/SketchedLayout.h"
#include "match3/mechanics/blockers/ColorElementsHolder.h"

#include <fmt/format.h>

#include <algorithm>

namespace Morvane::Match3 {

namespace {

    using Cells = std::vector<Engine::Vector2Int>;

    bool Contains(const Cells& cells, Engine::Vector2Int cell) { return std::ranges::find(cells, cell) != cells.end(); }

    /// From the first cell to the right and down, as far as there are more.
    Cells FollowRun(const Cells& cells)
    {
        const Engine::Vector2Int right { 1, 0 };
        const Engine::Vector2Int down { 0, -1 };
        Cells run;
        // Right goes before down, and the run never turns left or up, so it must end. From (0, 0),
        // (1, 0) and (1, -1) it takes all three in that order and stops at (1, -2), which is not
        // there.
        for (auto cell = cells.front(); Contains(cells, cell); cell += Contains(cells, cell + right) ? right : down)
            run.push_back(cell);
        return run;
    }

    /// The next blocker's cells, in the order of its layout, from the upper left of those that are left.
    Cells TakeCells(Cells& cells, const Cells& form, const std::string& kind)
    {
        // Needs at least one cell, and sorted ones, as the first has to be the upper left. It is
        // copied because the cell itself is erased below.
        const auto first = cells.front();
        // A form is relative to its first cell: with a start at (3, 5), its cell (1, -1) becomes
        // (4, 4).
        Cells taken = form.empty() ? FollowRun(cells) : form;
        if (!form.empty())
            for (auto& cell : taken)
                cell += first;
        if (!std::ranges::all_of(taken, [&](auto cell) { return Contains(cells, cell); }))
            throw Engine::FormatError(fmt::format("A {} that begins at ({}, {}) is not whole", kind, first.X, first.Y));
        // No cell can go to two blockers. Erasing keeps the order of the rest, so the front is
        // again the upper left one.
        std::erase_if(cells, [&](auto cell) { return Contains(taken, cell); });
        return taken;
    }

    std::string GetColorName(char letter)
    {
        // The names begin with different capitals, so one letter is enough. Case matters: 'r' is
        // no color.
        for (const char* name : { "Red", "Green", "Blue", "Yellow", "Purple" })
            if (name[0] == letter)
                return name;
        throw Engine::FormatError(fmt::format("There is no color '{}'", letter));
    }

    // Reached only for holders with color elements that are not marked as empty; for all others
    // the colors are neither written nor checked.
    void DescribeShelf(Core::DictionaryNode& things, const std::string& colors)
    {
        if (colors.size() != 4)
            throw Engine::FormatError("A shelf has four places, not " + std::to_string(colors.size()));
        // Letters go to places in reading order: with "RGBY", red is at the upper left, green at
        // the upper right, blue at the lower left and yellow at the lower right.
        int number = 0;
        for (const char* place : { "UpLeft", "UpRight", "DownLeft", "DownRight" })
            things.SetValue(place, GetColorName(colors[size_t(number++)]));
    }

}

void BlockerSketch::Describe(Engine::TypeBuilder<BlockerSketch>& type)
{
    type.Field("kind", &BlockerSketch::Kind)
        .Field("health", &BlockerSketch::Health)
        .Field("empty", &BlockerSketch::IsEmpty)
        .Field("colors", &BlockerSketch::Colors);
}

void BlockerSketch::AddTo(SketchedLayout& layout, Cells cells) const
{
    const auto& piece = layout.GetPieces().GetBlocker(Kind);
    const int health = Health > 0 ? Health : piece.Health;
    const auto form = piece.GetCells();
    // Negating Y puts the highest row first, and X orders the cells within a row: (2, 5) comes
    // before (0, 4).
    std::ranges::sort(cells, {}, [](auto cell) { return std::pair(-cell.Y, cell.X); });
    std::vector<Cells> blockers;
    while (!cells.empty())
        blockers.push_back(TakeCells(cells, form, Kind));

    for (const auto& blocker : blockers)
        for (const auto cell : blocker) {
            auto& parts = layout.AddObject(piece.Chip);
            SketchedLayout::SetPlace(parts.SetDictionary("ChipComponent_0"), "cellGridPosition", cell);
            // Where there is a holder, it carries the blocker's health, and its chips get 1 each.
            parts.SetDictionary("HealthController_1").SetValue("max_health", piece.Holder ? 1 : health);
        }
    // Without a holder the chips are the whole blocker.
    if (!piece.Holder)
        return;
    for (const auto& blocker : blockers) {
        auto& parts = layout.AddObject(piece.Holder);
        // A free run has as much health as cells, so 5 cells give 5, and the sketch's own health
        // has no effect on it.
        parts.SetDictionary("HealthController_0").SetValue("max_health", form.empty() ? int(blocker.size()) : health);
        auto& holder = parts.SetDictionary(piece.Holder->Get<BaseStubHolder>()->GetUniqueName() + "_1");
        SketchedLayout::SetPlaces(holder, "stubChipPositions", blocker);
        if (IsEmpty)
            holder.SetValue("containsElement", false);
        else if (piece.Holder->Get<ColorElementsHolder>())
            DescribeShelf(holder.SetDictionary("colorElements"), Colors);
    }
}

}
