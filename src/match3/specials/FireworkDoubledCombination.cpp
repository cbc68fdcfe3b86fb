/*
 * Sends three missiles from two fireworks: the base takes the source's, and this class adds the
 * target's and a bonus one.
 */
#include "match3/specials/FireworkDoubledCombination.h"

#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/levels/requirements/TargetCellInfo.h"
#include "match3/specials/FireworkMissilePresenter.h"
#include "match3/specials/FireworkSettings.h"

namespace Morvane::Match3 {

REGISTER_TYPE(FireworkDoubledCombination);

FireworkDoubledCombination::FireworkDoubledCombination(
    ChipComponent& source, Engine::Ref<ChipComponent> target, FireworkDoubledCombinationProvider& provider)
    : FireworkCombination(source, target, provider)
    , _provider(provider)
{
}

std::vector<FireworkCombination::Missile> FireworkDoubledCombination::CreateMoreMissiles()
{
    // Kept for OnLaunching, which runs later, when the effect is performed.
    _bonusMissile = Create<FireworkMissileLogic>(_provider.FireworkSettings, "Combination bonus missile");
    return { TakeMissile(GetTarget()), _bonusMissile };
}

// Leaves out the base's handover, so the chips' missiles stay with their own presenters; only the
// bonus missile needs a new view.
void FireworkDoubledCombination::OnLaunching()
{
    if (const auto view = ShowEffect(_provider.MissilePresenterPrefab))
        view->Get<FireworkMissilePresenter>()->SetMissile(_bonusMissile);
}

}
