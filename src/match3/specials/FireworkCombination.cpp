#include "match3/specials/FireworkCombination.h"

#include "core/app/di/DependencyContainer.h"
#include "core/util/ICustomRandom.h"
#include "engine/SceneObject.h"
#include "match3/board/GridSystem.h"
#include "match3/board/Match3Ids.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/impact/ImpactType.h"
#include "match3/levels/requirements/IGoalsSystem.h"
#include "match3/levels/requirements/TargetCellInfo.h"
#include "match3/specials/ExplosiveSettings.h"
#include "match3/specials/FireworkChipComponent.h"
#include "match3/specials/FireworkSettings.h"

namespace Morvane::Match3 {

FireworkCombination::FireworkCombination(
    ChipComponent& source, Engine::Ref<ChipComponent> target, FireworkCombinationProvider& provider)
    : SpecialPairCombination(source, target, provider)
    , _provider(provider)
{
}

void FireworkCombination::InjectDependencies(Core::DependencyContainer& container)
{
    SpecialPairCombination::InjectDependencies(container);
    _random = container.Resolve<Core::ICustomRandom>(Match3Ids::Random);
    _goalsSystem = container.Resolve<IGoalsSystem>();
    _gridSystem = container.Resolve<GridSystem>();
    _launchExplosionLogic = Create<ExplosionLogic>(_provider.ExplosiveSettings);
}

FireworkCombination::Missile FireworkCombination::TakeMissile(const Engine::Ref<ChipComponent>& firework)
{
    return firework->GetObject().Get<FireworkChipComponent>()->TakeMissileLogic();
}

void FireworkCombination::PlanEffect(Engine::Vector2Int center)
{
    const auto& settings = *_provider.FireworkSettings;
    auto targets =
        FireworkMissileLogic::CalculateTargetCells(*_goalsSystem, *_gridSystem, *_random, *settings.MissileImpactType);
    _launchExplosionLogic->ScheduleRadiusImpact(
        center, settings.LaunchExplosionRadius, settings.LaunchExplosionImpactType);
    _missile = TakeMissile(GetSource());
    _missile->Completing.Add(this, &FireworkCombination::OnCompleting);
    _missile->ScheduleImpact(targets);
    PlanMoreMissiles(targets);
}

void FireworkCombination::CancelEffect()
{
    _launchExplosionLogic->CancelImpact();
    _missile->CancelImpact();
    CancelMoreMissiles();
}

IImpactController::Answer FireworkCombination::PerformEffect(Core::Hold&)
{
    ShowEffect(_provider.FireworkSettings->LaunchExplosionEffectPrefab);
    _launchExplosionLogic->PerformImpacts(0);
    Launch(_missile);
    LaunchMoreMissiles();
    return Answer::Continue;
}

void FireworkCombination::Launch(const Missile& missile)
{
    if (missile->GetCurrentState() == FireworkMissileLogic::State::Scheduled)
        missile->PerformImpacts();
}

bool FireworkCombination::IsEffectOver() const
{
    return _missile->GetCurrentState() != FireworkMissileLogic::State::Started;
}

}
