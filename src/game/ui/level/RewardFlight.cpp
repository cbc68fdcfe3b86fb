/*
 * Plays a group motion and pays out an amount in step with its landings, through a handler that
 * gets each part.
 */
#include "game/ui/level/RewardFlight.h"

#include "core/presentation/movement/GroupMotionAnimator.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(RewardFlight);

void RewardFlight::Describe(Engine::TypeBuilder<RewardFlight>& type)
{
    type.Field("_motionAnimator", &RewardFlight::_motionAnimator).Field("_arrived", &RewardFlight::_arrived);
}

void RewardFlight::SetTarget(Engine::Ref<Engine::Transform> target)
{
    _motionAnimator->SetFinishPoint(std::move(target));
}

Engine::Routine RewardFlight::Fly(int amount, Engine::Handler<int> arrived)
{
    if (amount <= 0)
        co_return;
    // Whole division: 10 among 4 pictures gives 2 each and leaves 2 for the end. With 3 among 5
    // the share is 0, and all 3 come at the end.
    const int share = amount / _motionAnimator->GetElementsAmount();
    int left = amount;
    const auto landing = _motionAnimator->AnElementReached.Add([&] {
        left -= share;
        if (share > 0)
            arrived(share);
        _arrived.Raise();
    });
    _motionAnimator->Play();
    co_await Engine::Until([this] { return !_motionAnimator->IsPlaying(); });
    if (left > 0)
        arrived(left);
}

}
