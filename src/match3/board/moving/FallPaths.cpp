/*
 * Works out for each cell where its chip falls next and which cells can send chips into it.
 * FindWays fills these tables in steps: first the ways down, then the cuts through closed rings,
 * then the sources, which depend on the cuts. The tables disregard the chips on the board;
 * IsSuitable tests those when a query or a walk runs. A new teleport, or another call of Build,
 * makes the tables anew.
 */
#include "match3/board/moving/FallPaths.h"

#include "engine/Error.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/moving/ITeleport.h"
#include "match3/board/moving/IWalls.h"

namespace Morvane::Match3 {

// Whether the direction is one of the two diagonals beside the cell's gravity: for gravity down,
// down-left and down-right.
static bool LeadsAside(const CellComponent& cell, Direction direction)
{
    return direction == Rotate45CW(cell.GetGravity()) || direction == Rotate45CCW(cell.GetGravity());
}

void FallPaths::Build(GridSystem& grid, Engine::Ref<IWalls> walls, bool isSideFallingEnabled)
{
    _grid = grid;
    _walls = walls;
    _isSideFallingEnabled = isSideFallingEnabled;
    FindWays();
}

// The copy takes the teleports along and finds its own ways, so this object keeps its walls and
// tables.
FallPaths FallPaths::WithoutWalls() const
{
    auto paths = *this;
    paths.Build(*_grid, nullptr, _isSideFallingEnabled);
    return paths;
}

void FallPaths::FindWays()
{
    // Old ring ends must go first: CanFall refuses a straight way out of them, so they would still
    // close ways on the changed board.
    _ringEnds.clear();
    _ways.assign(size_t(_grid->GetWidth() * _grid->GetHeight()), {});
    for (const auto& cell : _grid->GetCells()) {
        auto& ways = _ways[GetIndex(*cell)];
        ways.Below = FindBelow(*cell);
        // Walls and the switch for side falling are not asked here. These are mere neighbours to
        // look at; CanFall decides about them when the aside sources are found.
        for (const auto direction : { Rotate45CW(cell->GetGravity()), Rotate45CCW(cell->GetGravity()) })
            if (const auto diagonal = cell->GetCellNearby(direction))
                ways.DiagonalsBelow.push_back(diagonal.Get());
    }
    // Has to stand between the two loops: it needs every Below, and the sources found next must
    // leave out the ways that it cuts.
    CutRings();
    for (const auto& cell : _grid->GetCells()) {
        auto& ways = _ways[GetIndex(*cell)];
        ways.StraightSources = FindStraightSources(*cell);
        ways.AsideSources = FindSources(*cell, Way::Aside);
    }
}

CellComponent* FallPaths::FindBelow(const CellComponent& cell) const
{
    // A teleport goes before gravity, and walls do not matter to it.
    if (auto* exit = FindTeleportExit(cell))
        return exit;
    const auto below = cell.GetCellNearby(cell.GetGravity());
    return below && CanFall(cell, *below, Way::Straight) ? below.Get() : nullptr;
}

FallPaths::Cells FallPaths::FindStraightSources(const CellComponent& cell) const
{
    // A teleport's target has the teleport's entry as its one straight source, or none if a ring
    // was cut at that entry.
    auto* entry = FindTeleportEntry(cell);
    if (!entry)
        return FindSources(cell, Way::Straight);
    return IsRingEnd(*entry) ? Cells() : Cells { entry };
}

// Asks all neighbours, since the gravity of the source decides. A cell can have several straight
// sources, such as one above with gravity down and one on its left with gravity to the right.
FallPaths::Cells FallPaths::FindSources(const CellComponent& cell, Way way) const
{
    Cells sources;
    for (const auto& neighbour : cell.GetCellsNearby())
        if (CanFall(*neighbour, cell, way))
            sources.push_back(neighbour.Get());
    return sources;
}

// Each round takes away one way down, so the loop comes to an end. Cells that led into the ring
// keep their ways and now end at the cut.
void FallPaths::CutRings()
{
    while (auto* cell = FindRing()) {
        _ringEnds.push_back(cell);
        _ways[GetIndex(*cell)].Below = nullptr;
    }
}

CellComponent* FallPaths::FindRing() const
{
    // A way down that is longer than the board has come back to itself.
    const auto& cells = _grid->GetCells();
    // Gives the cell reached last, not the one begun with, which may merely lead into the ring.
    // With three cells and the ways A to B, B to C and C to B, four steps from A end at C, which
    // is on the ring.
    for (const auto& cell : cells) {
        auto* last = cell.Get();
        for (size_t steps = 0; last && steps <= cells.size(); ++steps)
            last = GetDownNeighbour(*last);
        if (last)
            return last;
    }
    return nullptr;
}

bool FallPaths::IsRingEnd(const CellComponent& cell) const
{
    return std::ranges::find(_ringEnds, &cell) != _ringEnds.end();
}

// Teleports and walls

void FallPaths::AddTeleport(ITeleport& teleport)
{
    // Teleports that are gone stay in the list as empty references and are passed over.
    for (const auto& other : _teleports)
        if (other && other->GetTargetCell() == teleport.GetTargetCell())
            throw Engine::ArgumentError("Two teleports lead into " + teleport.GetTargetCell()->GetDisplayText());
    _teleports.emplace_back(teleport);
    // Before Build, or after Clear, there are no tables to renew; Build takes in the teleports
    // added by then.
    if (!_ways.empty())
        FindWays();
}

std::vector<Engine::Ref<ITeleport>> FallPaths::GetTeleports() const
{
    std::vector<Engine::Ref<ITeleport>> teleports;
    std::ranges::copy_if(_teleports, std::back_inserter(teleports), [](const auto& each) { return bool(each); });
    return teleports;
}

bool FallPaths::HasTeleportBetween(const CellComponent& from, const CellComponent& to) const
{
    return std::ranges::any_of(_teleports, [&](const auto& teleport) {
        return teleport && teleport->GetSourceCell() == &from && teleport->GetTargetCell() == &to;
    });
}

CellComponent* FallPaths::FindTeleportEntry(const CellComponent& target) const
{
    for (const auto& teleport : _teleports)
        if (teleport && teleport->GetTargetCell() == &target)
            return teleport->GetSourceCell().Get();
    return nullptr;
}

CellComponent* FallPaths::FindTeleportExit(const CellComponent& source) const
{
    for (const auto& teleport : _teleports)
        if (teleport && teleport->GetSourceCell() == &source)
            return teleport->GetTargetCell().Get();
    return nullptr;
}

/// A way aside passes one of two corner cells; it is closed when walls stand on both.
bool FallPaths::IsFreeOfWalls(Engine::Vector2Int from, Engine::Vector2Int to, Way way) const
{
    const auto* walls = _walls.Get();
    if (!walls)
        return true;
    if (way == Way::Straight)
        return !walls->HasWall(from, to);
    const auto isOpenAround = [&](Engine::Vector2Int corner) {
        return !walls->HasWall(from, corner) && !walls->HasWall(corner, to);
    };
    // From (2, 3) to (3, 2) the corners are (2, 2) and (3, 3). A wall between (2, 3) and (2, 2)
    // closes the first way round and leaves the second.
    return isOpenAround({ from.X, to.Y }) || isOpenAround({ to.X, from.Y });
}

/// Into a neighbour. Where a teleport begins or ends, it is the only straight way.
bool FallPaths::CanFall(const CellComponent& from, const CellComponent& to, Way way) const
{
    // Cells with opposite gravity do not feed each other, or a chip could go back and forth
    // between them.
    if (from.GetGravity() == GetMirrored(to.GetGravity()) ||
        !IsFreeOfWalls(from.GetGridPosition(), to.GetGridPosition(), way))
        return false;
    const auto offset = to.GetGridPosition() - from.GetGridPosition();
    const auto direction = GetDirection({ std::clamp(offset.X, -1, 1), std::clamp(offset.Y, -1, 1) });
    if (way == Way::Straight)
        return direction == from.GetGravity() && !IsRingEnd(from) && !FindTeleportExit(from) && !FindTeleportEntry(to);
    // Two cells can lead aside into each other when their gravities differ: one with gravity down
    // leads down-right, and its neighbour there with gravity left leads up-left, straight back.
    return _isSideFallingEnabled && LeadsAside(from, direction) &&
        !(LeadsAside(to, GetMirrored(direction)) && IsWayBack(from, to));
}

/// Of two cells that lead aside into each other only one does, or a chip would go to and fro: the one with chips of its
/// own from above, or else the upper one.
bool FallPaths::IsWayBack(const CellComponent& from, const CellComponent& to) const
{
    // This asks for straight ways, for which CanFall does not come back here, so there is no
    // endless recursion.
    const bool isFilled = !FindStraightSources(to).empty();
    const bool isSourceFilled = !FindStraightSources(from).empty();
    // With both filled, or neither, the way from Y 3 up to Y 4 is closed and the one from 4 to 3
    // stays open.
    return isFilled == isSourceFilled ? to.GetGridPosition().Y > from.GetGridPosition().Y : isFilled;
}

// Chips in the way

bool FallPaths::IsSuitable(const CellComponent& cell, Accept accept) const
{
    if (!accept.Busy && !cell.IsStable())
        return false;
    const auto* chip = cell.GetChip().Get();
    if (!chip)
        return accept.Empty;
    // A consumed chip is judged like a gap, before anyone asks whether it can fall.
    if (chip->Impacts.IsConsumed())
        return accept.Empty || accept.Vanishing;
    return chip->CanFall() && (accept.Moving || !chip->Movement.IsUnderWay());
}

void FallPaths::AddSuitable(const Cells& candidates, Cells& sources, Accept accept) const
{
    std::ranges::copy_if(
        candidates, std::back_inserter(sources), [&](const auto* source) { return IsSuitable(*source, accept); });
}

CellComponent* FallPaths::FindNext(const CellComponent& from, Direction direction, Way way, Downstream options) const
{
    // Has to come before the neighbour, as CanFall closes the straight way to a neighbour where a
    // teleport begins.
    if (auto* exit = FindTeleportExit(from); exit && way == Way::Straight && !IsRingEnd(from))
        return exit;
    const auto neighbour = from.GetCellNearby(direction);
    if (!neighbour)
        return nullptr;
    const Accept accept { .Empty = options.AcceptEmpty, .Vanishing = options.AcceptVanishing };
    const bool isOpen = options.Barriers == Barriers::Ignored || IsSuitable(*neighbour, accept);
    return isOpen && CanFall(from, *neighbour, way) ? neighbour.Get() : nullptr;
}

FallPaths::Cells FallPaths::GetNextCells(const CellComponent& from, Downstream options) const
{
    Cells cells;
    const auto gravity = from.GetGravity();
    // The ways aside are tried even if the straight one is open, and `WithSides` is not asked. A
    // teleport may lead to a cell that is also a diagonal neighbour, hence the check for
    // duplicates.
    for (const auto& [direction, way] : { std::pair(gravity, Way::Straight), std::pair(Rotate45CW(gravity), Way::Aside),
             std::pair(Rotate45CCW(gravity), Way::Aside) })
        if (auto* next = FindNext(from, direction, way, options); next && std::ranges::find(cells, next) == cells.end())
            cells.push_back(next);
    return cells;
}

}
