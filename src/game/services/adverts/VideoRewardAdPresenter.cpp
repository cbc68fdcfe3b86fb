/*
 * Sends the picture of a counted reward to the transform found for its item, and keeps the handle
 * of the flight so that the button can wait for its end.
 */
#include "game/services/adverts/VideoRewardAdPresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/TransformLookupSystem.h"
#include "core/state/items/CountedItem.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "game/ui/level/RewardFlight.h"

namespace Morvane::Game {

REGISTER_TYPE(VideoRewardAdPresenter);

void VideoRewardAdPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_transformLookupSystem);
}

void VideoRewardAdPresenter::PlayReceiveReward()
{
    const auto target = _transformLookupSystem->FindTransform(GetSourceModel()->GetItem()->GetTransformId());
    // No routine starts without a target, so the button gets no new flight to wait for.
    if (!target)
        return;
    const auto flight = GetObject().Get<RewardFlight>();
    flight->SetTarget(target);
    _flight = Start(flight->Fly(GetSourceModel()->GetCount(), {}));
}

}
