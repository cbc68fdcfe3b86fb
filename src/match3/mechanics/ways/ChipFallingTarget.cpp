/*
 * Consumes acceptable chips that reach the cell of an exit. Sync exchanges the cell's position and
 * the accepted tags with the level state, then OnBuildingLevelSynchronized finds the cell and
 * moves the exit onto it. From OnStart on, TryConsume runs both when a movement into the cell
 * finishes and when the board stabilizes.
 */
#include "match3/mechanics/ways/ChipFallingTarget.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/State.h"
#include "engine/Log.h"
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "match3/board/GridSystem.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipStatusController.h"
#include "match3/board/chip/ChipTagContainer.h"
#include "match3/board/chip/ChipTagSynchronizer.h"
#include "match3/board/chip/ChipTagsComponent.h"
#include "match3/board/impact/Impact.h"
#include "match3/board/impact/ImpactType.h"
#include "match3/board/stabilization/FieldStabilizationSystem.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ChipFallingTarget);

void ChipFallingTarget::Describe(Engine::TypeBuilder<ChipFallingTarget>& type)
{
    type.Field("_impactType", &ChipFallingTarget::_impactType)
        .Field("_stabilizationOrder", &ChipFallingTarget::_stabilizationOrder);
}

void ChipFallingTarget::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_chipTagContainer, _gridSystem, _fieldStabilizationSystem);
}

const Engine::Ref<CellComponent>& ChipFallingTarget::GetCell()
{
    // A cell among the parents wins; the synced position is used only when there is none. The
    // result is kept until Sync clears it.
    if (!_cell)
        _cell = GetObject().GetInParents<CellComponent>();
    if (!_cell && _gridSystem)
        _cell = _gridSystem->GetCell(_containingCellGridPosition);
    return _cell;
}

void ChipFallingTarget::Sync(Core::State& state)
{
    _containingCellGridPosition = GetCell() ? GetCell()->GetGridPosition() : Engine::Vector2Int();
    ChipTagSynchronizer tags(_chipTagContainer);
    state.Sync("cellGridPosition", _containingCellGridPosition);
    state.Sync("acceptableChips", _chips, tags);
    // The position may just have changed, so the next GetCell has to search again.
    _cell = nullptr;
}

void ChipFallingTarget::OnBuildingLevelSynchronized()
{
    // This call also fills _cell again after Sync, and the code below, OnStart and TryConsume rely
    // on it without a search of their own.
    if (!GetCell()) {
        Engine::Log::Error("The layout puts an exit where the board has no cell", this);
        GetObject().SetActive(false);
        return;
    }
    GetObject().SetParent(&_cell->GetObject());
    GetTransform().SetLocalPosition({});
}

void ChipFallingTarget::OnStart()
{
    _cell->MovementFinished.Add(MovementHandlerType::ChipWayout, this, &ChipFallingTarget::TryConsume);
    // What is here without having moved, from the beginning or after a shuffle, leaves when the board has settled.
    _fieldStabilizationSystem->AddStabilizationHandler({ this, &ChipFallingTarget::TryConsume }, _stabilizationOrder);
}

bool ChipFallingTarget::IsAcceptableChip(const ChipComponent& chip) const
{
    // Both must hold: a chip with an accepted tag stays while its status does not allow this
    // impact.
    return chip.GetStatus().CanBeImpacted(*_impactType) && chip.GetTags().FindFirstOf(_chips);
}

void ChipFallingTarget::TryConsume()
{
    const auto chip = _cell->GetChip();
    // Two events lead here, so a chip that is already consumed is passed over and not scheduled a
    // second time.
    if (chip && !chip->Impacts.IsConsumed() && IsAcceptableChip(*chip))
        chip->Impacts.ScheduleConsumption(_impactType)->Perform();
}

}
