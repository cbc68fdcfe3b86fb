/*
 * Keeps reward production off from Init until the step is entered, and switches it off again on
 * disposal.
 */
#include "match3/board/start/RewardProduceQueueActivator.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "match3/levels/IRewardProducing.h"

namespace Morvane::Match3 {

REGISTER_TYPE(RewardProduceQueueActivator);

void RewardProduceQueueActivator::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_rewards);
}

void RewardProduceQueueActivator::Init() { _rewards->SetProducing(false); }

void RewardProduceQueueActivator::Dispose()
{
    // Dispose may run on a step that was never injected; then there is nothing to switch off.
    if (_rewards)
        _rewards->SetProducing(false);
}

void RewardProduceQueueActivator::OnEnter()
{
    _rewards->SetProducing(true);
    Finish();
}

}
