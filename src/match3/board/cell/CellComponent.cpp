/*
 * Ties a cell to the grid, to its chip container and to the course of a level. Sync exchanges the
 * layout's values, OnBuildingLevelSynchronized puts the cell into the grid, and OnLevelBuilt then
 * looks up the neighbours, which works only once all cells are there. Changes of chips are passed
 * on to the container, whose events come back through handlers that raise the cell's own.
 */
#include "match3/board/cell/CellComponent.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/State.h"
#include "core/util/ICustomRandom.h"
#include "engine/Log.h"
#include "engine/TypeBuilder.h"
#include "match3/board/GridSystem.h"
#include "match3/board/GridZoneSystem.h"
#include "match3/board/Match3Ids.h"
#include "match3/board/cell/CellProcessType.h"
#include "match3/board/cell/ICellPresenter.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipContainerComponent.h"
#include "match3/board/impact/ImpactSystem.h"
#include "match3/board/input/CellTouchController.h"
#include "match3/board/stabilization/FieldStabilizationSystem.h"
#include "match3/board/start/LevelStartNotifier.h"
#include "match3/rules/IWeightCriterion.h"

namespace Morvane::Match3 {

REGISTER_TYPE(CellComponent);

namespace {

    // OnLevelBuilt fills _cellsNearby in this order. None is left out, so its place in _neighbours
    // is never filled.
    constexpr std::array NeighbourOrder { Direction::Right, Direction::DownRight, Direction::Down, Direction::DownLeft,
        Direction::Left, Direction::UpLeft, Direction::Up, Direction::UpRight };

}

void CellComponent::Describe(Engine::TypeBuilder<CellComponent>& type)
{
    // Covers the parts and values that belong to the cell itself. The systems are absent because
    // InjectDependencies resolves them.
    type.Field("_container", &CellComponent::_container)
        .Field("_touchController", &CellComponent::_touchController)
        .Field("_presenter", &CellComponent::_presenter)
        .Field("_cellMoveWeightCriteria", &CellComponent::_cellMoveWeightCriteria)
        .Field("_impactBeginCellProcessType", &CellComponent::_impactBeginCellProcessType)
        .Field("_gridPosition", &CellComponent::_gridPosition)
        .Field("_gravity", &CellComponent::_gravity);
}

void CellComponent::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_gridSystem, _gridZoneSystem, _impactSystem, _levelStartNotifier, _fieldStabilizationSystem);
    // Resolved separately because it is asked for by id as well as by type.
    _levelRandom = container.Resolve<Core::ICustomRandom>(Match3Ids::Random);
}

void CellComponent::Init()
{
    _container->ChipChanged.Add(this, &CellComponent::OnContainerChipChanged);
    _container->ChipChangedSilently.Add(this, &CellComponent::OnContainerChipChangedSilently);
    _levelStartNotifier->LevelStarted.Add(this, &CellComponent::OnLevelStarted);
    // From here on the field's stability also depends on this cell's IsStable, and so on its
    // running processes.
    _fieldStabilizationSystem->AddDestabilizer(*this);
}

void CellComponent::Dispose()
{
    Impacts.Clear();
    ChipChanged.Clear();
    ChipChangedSilently.Clear();
    ChipMovingFinished.Clear();
    ChipReplacementFinished.Clear();
}

void CellComponent::Sync(Core::State& state)
{
    state.Sync("gridPosition", _gridPosition);
    state.Sync("gravityDir", _gravity, DefaultGravity);
    state.Sync("hasGenChip", _isChipGenerationEnabled, true);
    state.Sync("isMoveGenEnabled", _isMoveGenerationEnabled, true);
    state.Sync("allowBoosterChipGen", _allowBoosterChipGeneration, true);
}

void CellComponent::OnBuildingLevelSynchronized() { _gridSystem->InsertCell(*this); }

/// All cells are in the grid by now.
void CellComponent::OnLevelBuilt()
{
    // Remembers whether the layout left a chip here. The first ChipChanged of the container after
    // this clears the flag.
    _hasPredefinedChip = !IsEmpty();
    // Without this, building again would list the neighbours twice. The places in _neighbours are
    // simply overwritten, also with an empty reference where there is no cell.
    _cellsNearby.clear();
    for (const auto direction : NeighbourOrder) {
        const auto neighbour = _gridSystem->GetCell(_gridPosition + GetOffset(direction));
        _neighbours[size_t(direction)] = neighbour;
        if (neighbour)
            _cellsNearby.push_back(neighbour);
    }
    // Each cell draws one number from the level's source as its seed. The order in which cells are
    // built therefore matters: one more draw in between would give the later cells other random
    // sequences.
    if (_levelRandom)
        _random = _levelRandom->GetInstanceBySeed(_levelRandom->Next());
}

void CellComponent::OnLevelStarted()
{
    // Listens for one start only, so a later change of the flag is not undone by another start.
    _levelStartNotifier->LevelStarted.Remove(this, &CellComponent::OnLevelStarted);
    // A cell for which the layout switched generation off gets it now, so hasGenChip matters only
    // until the level starts.
    _isChipGenerationEnabled = true;
}

void CellComponent::ReportDirection(Direction direction) const
{
    // None is merely logged, and GetCellNearby goes on to read its place. A number beyond the
    // array has to throw, or the caller would index out of range.
    if (direction != Direction::None)
        throw Engine::ArgumentOutOfRangeError("No such direction", "direction");
    Engine::Log::Error("Passed None direction to GetNearCell(.)", this);
}

std::vector<Engine::Ref<CellComponent>> CellComponent::GetCellsAround() const
{
    std::vector<Engine::Ref<CellComponent>> cells;
    // Asks the grid anew at each call, because the stored neighbours know nothing of the current
    // zone, which can change.
    for (const auto direction : { Direction::Up, Direction::Right, Direction::Down, Direction::Left })
        if (const auto cell = _gridSystem->GetCell(_gridPosition + GetOffset(direction), GridArea::CurrentZone))
            cells.push_back(cell);
    return cells;
}

bool CellComponent::IsInCurrentActiveRect() const { return IsInRect(_gridZoneSystem->GetCurrentActiveZoneRect()); }

void CellComponent::SetChip(Engine::Ref<ChipComponent> chip) { _container->SetChip(chip); }
Engine::Ref<ChipComponent> CellComponent::GetTopChip() const { return _container->GetTopChip(); }

bool CellComponent::Contains(const ChipComponent& chip) const
{
    // Goes inwards from the outermost chip through the children, so a nested chip counts as
    // contained. An empty cell gives false.
    for (auto nested = GetChip(); nested; nested = nested->GetChild())
        if (nested == &chip)
            return true;
    return false;
}

bool CellComponent::CanInsertChip() const { return _container->CanInsertChip(); }

bool CellComponent::InsertChip(ChipComponent& chip, GenerationSource source)
{
    return _container->PushChip(chip, source);
}

void CellComponent::ChangeChip(ChipComponent& chip, ChipMovementType type) { _container->ChangeChip(chip, type); }

void CellComponent::SwapChips(CellComponent& other, ChipMovementType type)
{
    _container->SwapChips(other.GetContainer(), type);
}

void CellComponent::SwapChipsSilently(CellComponent& other) { _container->SwapChipsSilently(other.GetContainer()); }

void CellComponent::OnContainerChipChanged(Engine::Ref<ChipComponent> previous)
{
    // Cleared before the event, so listeners that ask HasPredefinedChip already get false.
    _hasPredefinedChip = false;
    ChipChanged.Raise(*this, previous);
}

// Leaves _hasPredefinedChip as it is, unlike the handler above.
void CellComponent::OnContainerChipChangedSilently(Engine::Ref<ChipComponent> now)
{
    ChipChangedSilently.Raise(*this, now);
}

void CellComponent::OnChipMovingFinished(ChipMovementType type)
{
    MovementFinished.InvokeAll(*this, type);
    ChipMovingFinished.Raise(*this);
}

}
