/*
 * Keeps a chip that can spread known to the SpreadingSystem and locks that system when the chip is
 * about to be hit. To notice hits early it listens to the cell in which the chip stands, and moves
 * this listener along with the chip. The constraints on the object and its children decide which
 * cells it may spread to.
 */
#include "match3/mechanics/ways/Spreader.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/impact/Impact.h"
#include "match3/mechanics/ways/ISpreadingConstraint.h"
#include "match3/mechanics/ways/SpreadingSystem.h"

#include <algorithm>
#include <utility>

namespace Morvane::Match3 {

REGISTER_TYPE(Spreader);

void Spreader::Describe(Engine::TypeBuilder<Spreader>& type)
{
    type.Field("_movesToStartSpreading", &Spreader::_movesToStartSpreading);
}

void Spreader::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_spreadingSystem);
    _chip = GetObject().Get<ChipComponent>();
    _constraints = GetObject().GetAllInChildren<ISpreadingConstraint>();
}

void Spreader::OnEnabled()
{
    _chip->ContainerCellChanged.Add(WhileEnabled(this), &Spreader::OnContainerCellChanged);
    _chip->CellChanged.Add(WhileEnabled(this), &Spreader::OnCellChanged);
    // The events tell only of later changes, so the present cells are handled here.
    Watch(_chip->GetCell());
    OnContainerCellChanged(_chip->GetContainerCell());
}

void Spreader::OnDisabled()
{
    _spreadingSystem->Unregister(*this);
    Watch(nullptr);
}

void Spreader::OnContainerCellChanged(Engine::Ref<CellComponent> now)
{
    // Losing the container cell does not end the registration; OnDisabled does that.
    if (now)
        _spreadingSystem->Register(*this);
}

void Spreader::OnCellChanged(ChipComponent& chip, Engine::Ref<CellComponent>) { Watch(chip.GetCell()); }

void Spreader::Watch(Engine::Ref<CellComponent> cell)
{
    // The old cell is left before the new one is joined, so one cell at most is watched. A null
    // cell just ends the watch.
    if (const auto previous = std::exchange(_watchedCell, cell))
        previous->Impacts.RemoveScheduledHandler({ this, &Spreader::OnImpactScheduled });
    if (cell)
        cell->Impacts.AddScheduledHandler({ this, &Spreader::OnImpactScheduled });
}

void Spreader::OnImpactScheduled(CellComponent&, Impact& impact)
{
    // The impact is aimed at the cell and need not reach this chip, in which case the system is
    // not locked.
    if (!_chip->Impacts.WillBeImpacted())
        return;
    // Listens to the impact and not to the cell, so a cancellation is still heard after the chip
    // has moved on.
    impact.Cancelling.Add(this, &Spreader::OnImpactCancelling);
    _spreadingSystem->Lock();
}

void Spreader::OnImpactCancelling(Impact& impact)
{
    // Each lock is given back once at most for its impact.
    impact.Cancelling.Remove(this, &Spreader::OnImpactCancelling);
    _spreadingSystem->Unlock();
}

bool Spreader::IsValidTarget(const CellComponent& target) const
{
    // With no constraints, each target is valid; otherwise a single refusal is enough.
    return std::ranges::all_of(
        _constraints, [&](const auto& constraint) { return constraint->IsSpreadingPossible(*this, target); });
}

}
