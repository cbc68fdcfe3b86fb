/*
 * Fires a firework chip: an explosion around it, and a missile to cells chosen with the help of
 * the goals. Two logics work side by side; PlanImpacts schedules both, and then either
 * CancelImpacts drops both or PerformImpacts starts both. The missile's logic is replaced at the
 * launch, so the chip no longer holds the one in flight.
 */
#include "match3/specials/FireworkChipComponent.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/util/ICustomRandom.h"
#include "engine/TypeBuilder.h"
#include "match3/board/GridSystem.h"
#include "match3/board/Match3Ids.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/impact/ImpactType.h"
#include "match3/levels/requirements/IGoalsSystem.h"
#include "match3/levels/requirements/TargetCellInfo.h"
#include "match3/specials/ExplosiveSettings.h"
#include "match3/specials/FireworkSettings.h"

#include <utility>

namespace Morvane::Match3 {

REGISTER_TYPE(FireworkChipComponent);

void FireworkChipComponent::Describe(Engine::TypeBuilder<FireworkChipComponent>& type)
{
    type.Base<SpecialChipComponent>()
        .Field("_fireworkSettings", &FireworkChipComponent::_fireworkSettings)
        .Field("_explosiveSettings", &FireworkChipComponent::_explosiveSettings);
}

void FireworkChipComponent::InjectDependencies(Core::DependencyContainer& container)
{
    SpecialChipComponent::InjectDependencies(container);
    _random = container.Resolve<Core::ICustomRandom>(Match3Ids::Random);
    container.Resolve(_goalsSystem, _gridSystem);
}

void FireworkChipComponent::Init()
{
    SpecialChipComponent::Init();
    _missileLogic = MakeMissileLogic();
    _launchExplosionLogic = std::make_shared<ExplosionLogic>(_explosiveSettings);
    GetInstantiator().Inject(*_launchExplosionLogic);
}

std::shared_ptr<FireworkMissileLogic> FireworkChipComponent::MakeMissileLogic() const
{
    auto logic = std::make_shared<FireworkMissileLogic>(_fireworkSettings, GetObject().GetName());
    GetInstantiator().Inject(*logic);
    return logic;
}

std::shared_ptr<FireworkMissileLogic> FireworkChipComponent::TakeMissileLogic()
{
    // The replacement is made before the swap, so the chip isn't left without a logic, and the
    // caller takes over the old one together with its plan.
    return std::exchange(_missileLogic, MakeMissileLogic());
}

/// The missile may choose a cell that the launch will hit.
void FireworkChipComponent::PlanImpacts()
{
    // The choice comes before the launch is scheduled; the other way round, hits planned for the
    // launch could already sway it.
    auto targets = FireworkMissileLogic::CalculateTargetCells(
        *_goalsSystem, *_gridSystem, *_random, *_fireworkSettings->MissileImpactType);
    _launchExplosionLogic->ScheduleRadiusImpact(GetChip().GetCell()->GetGridPosition(),
        _fireworkSettings->LaunchExplosionRadius, _fireworkSettings->LaunchExplosionImpactType);
    _missileLogic->ScheduleImpact(targets);
}

void FireworkChipComponent::CancelImpacts()
{
    _launchExplosionLogic->CancelImpact();
    _missileLogic->CancelImpact();
}

IImpactController::Answer FireworkChipComponent::PerformImpacts(Core::Hold& impactEnd)
{
    Launching.Raise(impactEnd);
    _launchExplosionLogic->PerformImpacts(0);
    // Taking the logic parts it from the chip: a CancelImpacts after this reaches the new,
    // unplanned logic and not the missile in flight.
    TakeMissileLogic()->PerformImpacts();
    return Answer::Exclusive;
}

}
