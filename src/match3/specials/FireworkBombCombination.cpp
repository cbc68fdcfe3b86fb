/*
 * Sets off an explosion where the missile of a combined firework lands. Each landing makes its own
 * ExplosionLogic, with radius and impact type taken from the provider.
 */
#include "match3/specials/FireworkBombCombination.h"

#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/impact/ImpactType.h"
#include "match3/specials/ExplosiveSettings.h"

namespace Morvane::Match3 {

REGISTER_TYPE(FireworkBombCombination);

FireworkBombCombination::FireworkBombCombination(
    ChipComponent& source, Engine::Ref<ChipComponent> target, FireworkBombCombinationProvider& provider)
    : FireworkCombination(source, target, provider)
    , _provider(provider)
{
}

void FireworkBombCombination::OnLanded(CellComponent& cell)
{
    const auto explosion = Create<ExplosionLogic>(_provider.ExplosiveSettings);
    explosion->ScheduleRadiusImpact(
        cell.GetGridPosition(), _provider.LandingExplosionRadius, _provider.LandingExplosionImpactType);
    // The wait is set up before the wave starts, so that its end can't come unnoticed.
    WaitFor(explosion);
    explosion->PerformImpacts(0);
    // The effect is optional; the cells are hit without it too.
    if (_provider.LandingExplosionEffectPrefab)
        _provider.GetInstantiator().Instantiate(
            *_provider.LandingExplosionEffectPrefab, cell.GetTransform().GetPosition());
}

}
