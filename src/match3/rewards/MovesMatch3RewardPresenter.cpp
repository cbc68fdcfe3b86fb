/*
 * Shows the given moves as a label that flies to the moves counter, and holds back the giving
 * until take-off. The hold is taken first, then released by the flight's Started event or by
 * Dispose, whichever comes first.
 */
#include "match3/rewards/MovesMatch3RewardPresenter.h"

#include "core/app/di/Instantiator.h"
#include "core/presentation/movement/MovementSequence.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/TextLabel.h"
#include "match3/presentation/hud/LimitationsPanel.h"
#include "match3/presentation/hud/MovesLimitationInstancePresenter.h"
#include "match3/rewards/MovesMatch3Reward.h"

namespace Morvane::Match3 {

REGISTER_TYPE(MovesMatch3RewardPresenter);

void MovesMatch3RewardPresenter::Describe(Engine::TypeBuilder<MovesMatch3RewardPresenter>& type)
{
    type.Field("_amount", &MovesMatch3RewardPresenter::_amount);
}

void MovesMatch3RewardPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_limitationsPanel);
}

void MovesMatch3RewardPresenter::PresentGiveaway(Match3Reward& reward, const Core::Hold& giving)
{
    _giving = ViewHold(*this, giving);
    // The reference cast throws for any other kind of reward.
    _amount->SetText("+" + std::to_string(dynamic_cast<MovesMatch3Reward&>(reward).GetMovesAmount()));
    const auto counter = _limitationsPanel->GetObject().GetInChildren<MovesLimitationInstancePresenter>();
    const auto flight = GetObject().Get<Core::MovementSequence>();
    // Added before Move, so that a start raised within that call still releases the hold.
    flight->Started.Add(this, &MovesMatch3RewardPresenter::OnStarted);
    const auto end = counter ? counter->GetProjectileOrigin().GetPosition() : Engine::Vector3();
    // With the counter at (2, 8, 0) and this object at (0, -3, 0), it flies from (2, 5, 0) to (2,
    // 8, 0).
    flight->Move(end + GetTransform().GetPosition(), end, Core::AfterMovement::Destroy);
}

}
