/*
 * Drops chips into empty cells in passes, each chip by at most one cell in a pass. Events from the
 * cells queue empty cells in _cellsToProcess; OnLateUpdate runs a pass when any are queued and
 * then ends the movements of chips that have arrived. Cells left empty stay in _holes, and are
 * queued again when a chip nearby stops or changes. _states holds what is known during one pass,
 * while _ways remembers where each chip has been until a new chip comes in or the field is stable.
 */
#include "match3/board/moving/GravitySystem.h"

#include "core/app/di/DependencyContainer.h"
#include "core/util/ICustomRandom.h"
#include "core/util/ListUtils.h"
#include "engine/Log.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "match3/board/BoardLateOrder.h"
#include "match3/board/Match3Ids.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/moving/ITeleport.h"
#include "match3/board/moving/IWalls.h"
#include "match3/board/stabilization/FieldStabilizationSystem.h"
#include "match3/rules/IChipGenerator.h"

#include <algorithm>

namespace Morvane::Match3 {

REGISTER_TYPE(GravitySystem);

void GravitySystem::Describe(Engine::TypeBuilder<GravitySystem>& type)
{
    type.Field("_enableSideFalling", &GravitySystem::_enableSideFalling).LateOrder(int(BoardLateOrder::Gravity));
}

void GravitySystem::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_grid, _fieldStabilizationSystem);
    _walls = container.ResolveOptional<IWalls>();
    _random = container.Resolve<Core::ICustomRandom>(Match3Ids::Random);
}

void GravitySystem::OnEnabled()
{
    _fieldStabilizationSystem->AddDestabilizer(*this);
    FindPaths();
    if (_walls)
        _walls->Changed.Add(WhileEnabled(this), &GravitySystem::FindPaths);
    // Comes before the next two steps, which take their sizes from _states.
    ResetStates();
    _quietCells = FallPaths::Visited(_states.size());
    ForgetWays();
    // All cells get their handlers before the last loop starts the generators, so chips made there
    // are heard of whichever cell they appear in.
    for (const auto& cell : _grid->GetCells()) {
        if (const auto generator = cell->GetObject().GetInChildren<IChipGenerator>())
            generator->ChipGenerated.Add(WhileEnabled(this), &GravitySystem::OnChipGenerated);
        cell->MovementStopped.Add(MovementHandlerType::Falling, WhileEnabled(this), &GravitySystem::OnChipStopped);
        cell->ChipChanged.Add(WhileEnabled(this), &GravitySystem::OnChipChanged);
        cell->ChipMovingFinished.Add(WhileEnabled(this), &GravitySystem::OnChipMovingFinished);
        cell->StabilizedConcrete.Add(WhileEnabled(this), &GravitySystem::OnCellStabilized);
        if (cell->IsEmpty())
            AddToProcessing(*cell);
    }
    for (const auto* cell : _paths.GetRingEnds())
        Engine::Log::Error("Chips would fall round and round; they stop here", cell);
    // They hear only of changes, and a cell may begin without a chip.
    for (const auto& cell : _grid->GetCells())
        if (const auto generator = cell->GetObject().GetInChildren<IChipGenerator>())
            generator->TryGenerateChip();
}

void GravitySystem::OnDisabled()
{
    _fieldStabilizationSystem->RemoveDestabilizer(*this);
    // The tables are empty from here on, and a lookup would reach past their end. They have to be
    // built again before the next one.
    _paths.Clear();
    _holes.clear();
    SetEnabled(false); // only the level's start switches gravity on
}

void GravitySystem::Dispose()
{
    _cellsToProcess.clear();
    _downstreamBlockingCells.clear();
    _stoppedInPass.clear();
    _freedInPass.clear();
    _fallingChips.clear();
}

// Finds the chip ahead: the one whose latest fall began in the cell where `chip` is now.
Engine::Ref<ChipComponent> GravitySystem::FindPreviousFallingChip(const ChipComponent& chip) const
{
    for (const auto& falling : _fallingChips)
        if (falling.CellFrom == chip.GetCell().Get())
            return falling.Chip;
    return nullptr;
}

void GravitySystem::OnLateUpdate()
{
    _quietCells.Clear(); // chips may have been freed, which nobody tells
    // Once all is at rest, the next falls start with no history, so earlier visits do not count
    // against a chip.
    if (_fieldStabilizationSystem->IsFieldStable())
        ForgetWays();
    // Taken out before the pass, which collects new arrivals in the same list. ReleaseArrivedChips
    // needs those new ones afterwards.
    for (auto* cell : std::exchange(_stoppedInPass, {}))
        LookBelow(*cell);
    if (!_cellsToProcess.empty())
        RunPass();
    if (!_fallingChips.empty())
        ReleaseArrivedChips();
    if (!_holes.empty() && !_fieldStabilizationSystem->IsFieldStable() && _fieldStabilizationSystem->IsStableExcept({}))
        FillLastHoles();
}

void GravitySystem::RunPass()
{
    _isPassRunning = true;
    // The queue works as a stack. ProcessCell may put another cell on top, which then goes first,
    // while the cell beneath waits unprocessed for its turn. A cell queued twice is dropped the
    // second time by its IsProcessed mark.
    while (!_cellsToProcess.empty()) {
        if (auto& cell = *_cellsToProcess.back(); GetState(cell).IsProcessed)
            _cellsToProcess.pop_back();
        else
            ProcessCell(cell);
    }
    _isPassRunning = false;
    std::erase_if(_holes, [](const CellComponent* cell) { return !cell->IsEmpty(); });
    // Must precede the freed cells, since AddToProcessing turns away cells still marked as
    // processed.
    ResetStates();
    for (auto* cell : std::exchange(_freedInPass, {}))
        CheckCell(*cell);
    // Asked last, because a freed cell may just have queued new work for the next pass.
    if (IsStable())
        TellStabilized();
}

/// Before the board rests: what a hole waited for may have gone elsewhere, or burst.
void GravitySystem::FillLastHoles()
{
    for (auto* hole : _holes)
        AddToProcessing(*hole);
    if (!_cellsToProcess.empty())
        RunPass();
}

void GravitySystem::ResetStates() { _states.assign(size_t(_grid->GetWidth() * _grid->GetHeight()), {}); }

void GravitySystem::OnChipChanged(CellComponent& cell, Engine::Ref<ChipComponent>)
{
    GetWay(cell).clear();
    CheckCell(cell);
}

void GravitySystem::OnCellStabilized(CellComponent& cell)
{
    // A pass looks at each cell once, and may have done so with those around this one.
    if (_isPassRunning)
        _freedInPass.push_back(&cell);
    else
        CheckCell(cell);
}

void GravitySystem::CheckCell(CellComponent& cell)
{
    _quietCells.Clear();
    if (cell.IsEmpty()) {
        // A cell that loses its chip during a pass needs another turn, even if it had one, so that
        // the chips above can follow.
        GetState(cell).IsProcessed = false;
        AddToProcessing(cell);
    } else if (HasHoles()) {
        // A filled cell matters only as a source: the holes below and beside it may now be able to
        // take its chip.
        AddIfFree(_paths.GetDownNeighbour(cell));
        AddDiagonalsBelow(cell);
    }
}

/// A view has arrived in the cell: perhaps its chip, or one beside its column, can fall on.
void GravitySystem::OnChipStopped(CellComponent& cell)
{
    // Without a view to hold it, a chip arrives within the pass. It falls on in the next one, like any other.
    if (_isPassRunning)
        _stoppedInPass.push_back(&cell);
    else
        LookBelow(cell);
}

// Tries the cell straight below, then the diagonals, then climbs the column until some chip there
// has a free diagonal. _quietCells is shared between calls, so when several chips stop in one
// column, the part already searched in vain is not climbed again until something is queued or
// changes.
void GravitySystem::LookBelow(CellComponent& cell)
{
    if (!HasHoles() || AddIfFree(_paths.GetDownNeighbour(cell)) || AddDiagonalsBelow(cell))
        return;
    _paths.VisitUpstream(cell, FallPaths::Sides::Excluded, FallPaths::Barriers::Checked, _quietCells,
        [this](CellComponent& above) { return !AddDiagonalsBelow(above); });
}

void GravitySystem::OnChipMovingFinished(CellComponent& cell)
{
    // Only cells noted by HasActivityDownstream count, once for each note. Chips above were held
    // back from falling aside because of the activity here, so they are checked again.
    if (std::erase(_downstreamBlockingCells, &cell) == 0)
        return;
    _paths.VisitUpstream(cell, FallPaths::Sides::Excluded, FallPaths::Barriers::Checked, [this](CellComponent& above) {
        if (above.IsStable() && !above.IsEmpty())
            CheckCell(above);
        return true;
    });
}

// False means that the cell has had its turn in this pass. A cell that is merely waiting in the
// queue is added once more and gives true.
bool GravitySystem::AddToProcessing(CellComponent& cell)
{
    if (GetState(cell).IsProcessed)
        return false;
    // Asked before the cell is added, so that the change to unstable is told once and not for each
    // further cell.
    const bool wasStable = IsStable();
    _cellsToProcess.push_back(&cell);
    _quietCells.Clear();
    if (wasStable)
        TellDestabilized();
    return true;
}

bool GravitySystem::AddIfFree(CellComponent* cell)
{
    return cell && cell->IsEmpty() && cell->IsStable() && AddToProcessing(*cell);
}

bool GravitySystem::AddDiagonalsBelow(const CellComponent& cell)
{
    bool isAdded = false;
    // Both diagonals are tried, even when the first has been added.
    for (auto* diagonal : _paths.GetDiagonalsBelow(cell))
        isAdded |= AddIfFree(diagonal);
    return isAdded;
}

void GravitySystem::ProcessCell(CellComponent& cell)
{
    // Columns fill from the bottom. With a chip in the third cell and holes in the second and
    // first, the second lets the first go before it. The first finds no resting chip next to it
    // and stays a hole; then the chip falls into the second, and reaches the first in a later
    // pass.
    if (auto* below = FindEarlierTurn(cell)) {
        AddToProcessing(*below);
        return;
    }
    if (cell.IsEmpty() && cell.IsStable()) {
        // On Later the cell stays on the stack without its mark, and is processed again after the
        // cells now above it.
        if (CollectCandidates(cell) == Turn::Later)
            return;
        if (!_candidates.empty()) {
            auto& source = *_candidates[size_t(_random->Next(int(_candidates.size())))];
            FallChip(*source.GetChip(), cell);
        }
    }
    GetState(cell).IsProcessed = true;
    if (cell.IsEmpty())
        Core::ListUtils::AddUnique(_holes, &cell);
}

/// The cell below, when chips can fall from here, or through here, into a hole further down.
CellComponent* GravitySystem::FindEarlierTurn(const CellComponent& cell)
{
    if (!cell.IsEmpty() && !cell.GetChip()->CanFall())
        return nullptr;
    auto* below = _paths.GetDownNeighbour(cell);
    // A processed cell ends the search, or the same cell would be put forward again and again. The
    // answer is the next cell rather than the hole itself, which is then reached step by step.
    for (const auto* each = below; each && !GetState(*each).IsProcessed; each = _paths.GetDownNeighbour(*each)) {
        if (each->IsEmpty())
            return below;
        if (!each->GetChip()->CanFall())
            return nullptr;
    }
    return nullptr;
}

/// Straight falls come first; chips from aside only where none can come straight any more.
GravitySystem::Turn GravitySystem::CollectCandidates(CellComponent& cell)
{
    constexpr FallPaths::Accept Resting { .Moving = false, .Empty = false, .Busy = false };
    _candidates.clear();
    _paths.AddStraightSources(cell, _candidates, Resting);
    std::erase_if(_candidates, [&](const CellComponent* source) { return !MayFall(*source, cell); });
    // With no candidates but a chip still to come from above, the cell stays a hole for now and
    // takes nothing from aside.
    if (!_candidates.empty() || HasUpstream(cell, FallPaths::Sides::Excluded))
        return Turn::Now;

    _paths.AddSideSources(cell, _candidates, Resting);
    auto turn = Turn::Now;
    // A chip stays in its column if it will soon fall straight, or if its row is steady and the
    // hole can still be filled from further up.
    std::erase_if(_candidates, [&](CellComponent* source) {
        if (!MayFall(*source, cell) || HasActivityDownstream(*source) ||
            (IsSteady(*source) && HasUpstream(cell, FallPaths::Sides::Included)))
            return true;
        // The cell below the source may want the same chip, and straight falls go first. Once it
        // is processed, AddToProcessing gives false and the next try can go ahead.
        if (auto* below = _paths.GetDownNeighbour(*source); below && AddToProcessing(*below))
            turn = Turn::Later;
        return false;
    });
    return turn;
}

void GravitySystem::ForgetWays() { _ways.assign(_states.size(), {}); }

void GravitySystem::FallChip(ChipComponent& chip, CellComponent& cell)
{
    auto* from = chip.GetCell().Get();
    const auto type =
        _paths.HasTeleportBetween(*from, cell) ? ChipMovementType::Teleportation : ChipMovementType::Falling;
    // A chip that falls on keeps its entry and its hold, so its movement does not end between two
    // cells. If something else already moves it, the new entry gets an empty hold.
    if (auto* falling = chip.Movement.IsMoving() ? FindFallingChip(chip) : nullptr)
        falling->CellFrom = from;
    else
        _fallingChips.push_back({ chip, from, chip.Movement.IsMoving() ? Core::Hold() : chip.Movement.Start(type) });
    // Outside a pass the mark would last into the next one and keep the chip from falling there.
    GetState(cell).HasJustFallen = _isPassRunning;
    // Taken out before ChangeChip and put back after it, because OnChipChanged clears the way of a
    // changed cell.
    auto way = std::move(GetWay(*from));
    way.push_back(from);
    cell.ChangeChip(chip, type);
    GetWay(cell) = std::move(way);
}

/// Who comes to a cell for the third time, while no new chip comes in, goes round and round.
bool GravitySystem::MayFall(const CellComponent& source, const CellComponent& cell)
{
    // The first condition keeps a chip to one fall in a pass. For the second, a chip that has left
    // A, B, C, A and B may not enter A again, as A is there twice; after A and B alone it may.
    return !GetState(source).HasJustFallen && std::ranges::count(GetWay(source), &cell) < 2;
}

/// A new chip falls into its own cell, from where the generator has put its view.
void GravitySystem::OnChipGenerated(CellComponent& cell)
{
    // A new chip changes what can move, so all chips may visit their cells afresh.
    ForgetWays();
    FallChip(*cell.GetChip(), cell);
}

// The pointer is for use at once: adding or erasing entries may move them.
GravitySystem::FallingChip* GravitySystem::FindFallingChip(const ChipComponent& chip)
{
    const auto found = std::ranges::find(_fallingChips, &chip, [](const FallingChip& each) { return each.Chip.Get(); });
    return found == _fallingChips.end() ? nullptr : &*found;
}

bool GravitySystem::HasStoppedInPass(const ChipComponent& chip) const
{
    return std::ranges::find(_stoppedInPass, chip.GetCell().Get()) != _stoppedInPass.end();
}

void GravitySystem::ReleaseArrivedChips()
{
    // The holds are released after the list is in order, since code that runs on a release may
    // come back here and change _fallingChips.
    std::vector<Core::Hold> ends;
    ends.reserve(_fallingChips.size());
    for (auto& falling : _fallingChips) {
        const auto* chip = falling.Chip.Get();
        // A chip that arrived within the pass gets its look below in the next update. Until then
        // it keeps its hold, as it may fall on.
        if (chip && (chip->Movement.IsUnderWay() || HasStoppedInPass(*chip)))
            continue;
        falling.Chip = nullptr;
        if (falling.MovingEnd)
            ends.push_back(std::move(falling.MovingEnd));
    }
    std::erase_if(_fallingChips, [](const FallingChip& each) { return !each.Chip; });
    for (auto& end : ends)
        end.Release();
}

/// Whether a chip can still arrive in the cell from above; each answer holds for one pass.
bool GravitySystem::HasUpstream(CellComponent& cell, FallPaths::Sides sides)
{
    // With side falling off, both questions have the same answer and share one field.
    const bool withSides = sides == FallPaths::Sides::Included && _enableSideFalling;
    auto& state = GetState(cell);
    auto& answer = withSides ? state.HasUpstreamWithSides : state.HasUpstream;
    if (answer == Answer::Unknown)
        answer = (withSides ? FindUpstreamWithSides(cell) : FindUpstream(cell, FallPaths::Sides::Excluded))
            ? Answer::Yes
            : Answer::No;
    return answer == Answer::Yes;
}

// Climbs through empty cells and stops at the first chip, whether it rests or moves. A chip that
// cannot fall blocks the way.
bool GravitySystem::FindUpstream(CellComponent& cell, FallPaths::Sides sides) const
{
    return _paths.VisitUpstream(
        cell, sides, FallPaths::Barriers::Checked, [](const CellComponent& above) { return above.IsEmpty(); });
}

// Sides count from the cell above onwards. The cell's own side sources are left out, because
// CollectCandidates is just then weighing them, and they would count as a reason to wait for
// themselves.
bool GravitySystem::FindUpstreamWithSides(CellComponent& cell) const
{
    CellComponent* above = nullptr;
    _paths.VisitUpstream(
        cell, FallPaths::Sides::Excluded, FallPaths::Barriers::Checked, [&above](CellComponent& first) {
            above = &first;
            return false;
        });
    return above && (!above->IsEmpty() || FindUpstream(*above, FallPaths::Sides::Included));
}

/// Whether something below the cell still moves or vanishes, so that its chip will fall straight soon.
bool GravitySystem::HasActivityDownstream(CellComponent& cell)
{
    const auto isActive = [](const CellComponent& below) {
        const auto chip = below.GetChip();
        return !chip || (!below.IsStable() && chip->Impacts.IsTotallyConsumed()) || chip->Movement.IsUnderWay();
    };
    // Stops at the first active cell and notes it, so that OnChipMovingFinished can check the
    // chips above once that cell is done.
    return _paths.VisitDownstream(cell, { .AcceptEmpty = false, .AcceptVanishing = true }, [&](CellComponent& below) {
        if (!isActive(below))
            return true;
        Core::ListUtils::AddUnique(_downstreamBlockingCells, &below);
        return false;
    });
}

/// On one side of the cell, in its own row and in the one above, every hole before the next resting chip will be
/// filled.
bool GravitySystem::IsSteady(CellComponent& cell)
{
    const auto gravity = cell.GetGravity();
    const auto isHeld = [&](Direction first, Direction onwards) {
        // Moving chips are passed over, and the end of the row counts as held. A hole with a chip
        // on its way, then a moving chip, then a resting one gives true; a hole with nothing above
        // it gives false at once.
        for (auto* next = cell.GetCellNearby(first).Get(); next; next = next->GetCellNearby(onwards).Get()) {
            if (next->IsEmpty()) {
                if (!HasUpstream(*next, FallPaths::Sides::Excluded))
                    return false;
            } else if (!next->GetChip()->Movement.IsMoving()) {
                return true;
            }
        }
        return true;
    };
    const auto clockwise = Rotate90CW(gravity);
    const auto counterClockwise = Rotate90CCW(gravity);
    // For gravity down, clockwise is left and the row above begins up-left. Both rows must be
    // held, but one side is enough.
    return (isHeld(clockwise, clockwise) && isHeld(Rotate45CW(clockwise), clockwise)) ||
        (isHeld(counterClockwise, counterClockwise) && isHeld(Rotate45CCW(counterClockwise), counterClockwise));
}

}
