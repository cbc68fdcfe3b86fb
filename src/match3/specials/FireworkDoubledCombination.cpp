#include "match3/specials/FireworkDoubledCombination.h"

#include "engine/SceneObject.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/levels/requirements/TargetCellInfo.h"
#include "match3/specials/FireworkMissilePresenter.h"
#include "match3/specials/FireworkSettings.h"

namespace Morvane::Match3 {

FireworkDoubledCombination::FireworkDoubledCombination(
    ChipComponent& source, Engine::Ref<ChipComponent> target, FireworkDoubledCombinationProvider& provider)
    : FireworkCombination(source, target, provider)
    , _provider(provider)
{
}

void FireworkDoubledCombination::PlanMoreMissiles(FireworkMissileLogic::Targets& targets)
{
    _missiles = { TakeMissile(GetTarget()),
        Create<FireworkMissileLogic>(_provider.FireworkSettings, "Combination bonus missile") };
    for (const auto& missile : _missiles)
        missile->ScheduleImpact(targets);
}

void FireworkDoubledCombination::CancelMoreMissiles()
{
    for (const auto& missile : _missiles)
        missile->CancelImpact();
}

void FireworkDoubledCombination::LaunchMoreMissiles()
{
    if (const auto view = ShowEffect(_provider.MissilePresenterPrefab))
        view->Get<FireworkMissilePresenter>()->SetMissile(_missiles.back());
    for (const auto& missile : _missiles)
        Launch(missile);
}

}
