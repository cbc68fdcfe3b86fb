/*
 * Removes a chip once a goal that counts its projectiles is reached. OnStart subscribes to the
 * goals that name this chip, and OnRequirementReached first swaps the view for the remains, then
 * consumes the chip, and destroys it if the consumption did not take hold.
 */
#include "match3/mechanics/blockers/ProjectileSpawnerRequirementReachedConsume.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/IChipPresenter.h"
#include "match3/board/impact/Impact.h"
#include "match3/board/impact/ImpactType.h"
#include "match3/levels/requirements/IGoalsSystem.h"
#include "match3/mechanics/blockers/ProjectileRequirementInstance.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ProjectileSpawnerRequirementReachedConsume);

void ProjectileSpawnerRequirementReachedConsume::Describe(
    Engine::TypeBuilder<ProjectileSpawnerRequirementReachedConsume>& type)
{
    type.Field("_impactType", &ProjectileSpawnerRequirementReachedConsume::_impactType)
        .Field("_remains", &ProjectileSpawnerRequirementReachedConsume::_remains);
}

void ProjectileSpawnerRequirementReachedConsume::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_goalsSystem, _instantiator);
}

void ProjectileSpawnerRequirementReachedConsume::OnStart()
{
    const auto& chip = *GetObject().Get<ChipComponent>();
    // Goals of another kind, or for other chips, are passed over. The list is read once, at the
    // start.
    for (const auto& goal : _goalsSystem->GetGoals())
        if (const auto* counting = dynamic_cast<ProjectileRequirementInstance*>(goal.get());
            counting && counting->IsRequirementChip(chip))
            goal->Reached.Add(this, &ProjectileSpawnerRequirementReachedConsume::OnRequirementReached);
}

void ProjectileSpawnerRequirementReachedConsume::OnRequirementReached()
{
    const auto chip = GetObject().Get<ChipComponent>();
    // A chip without a cell is not on the board, and a consumed one is already on its way out.
    if (!chip->GetCell() || chip->Impacts.IsConsumed())
        return;
    // Before the consumption, since the remains need the cell that the chip is still in.
    if (_remains)
        ShowRemains(*chip);
    // This may destroy the chip, so the reference is tested again afterwards.
    chip->Impacts.ScheduleConsumption(_impactType)->Perform();
    // Ice or a blanket keeps it from that, and it would stay for ever, unseen.
    if (chip && !chip->Impacts.IsConsumed())
        chip->DestroyChip(ChipRemoval::Raising);
}

void ProjectileSpawnerRequirementReachedConsume::ShowRemains(ChipComponent& chip) const
{
    auto& cell = *chip.GetCell();
    // A child of the cell and not of the chip, so that it stays when the chip goes.
    _instantiator->Instantiate(*_remains, cell.GetTransform().GetPosition(), Engine::Quaternion(), &cell.GetObject());
    // At once, since a hit that it still shows would keep the chip.
    if (const auto view = chip.DetachView())
        _instantiator->DisposeGameObject(view->GetViewObject());
}

}
