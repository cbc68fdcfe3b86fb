/*
 * Plays the eating in a fixed order: the eating trigger, a pause, the event, and last the eaten
 * trigger. Whoever awaits Feed goes on after that last trigger is set, without waiting for the
 * animation that it starts.
 */
#include "game/care/food/FeedController.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(FeedController);

void FeedController::Describe(Engine::TypeBuilder<FeedController>& type)
{
    type.Field("_animator", &FeedController::_animator)
        .Field("_feedAliveDelay", &FeedController::_feedAliveDelay)
        .Field("_eatenTriggerName", &FeedController::_eatenTriggerName)
        .Field("_cookieEatingAnimTrigger", &FeedController::_cookieEatingAnimTrigger)
        .Field("_foodEaten", &FeedController::_foodEaten);
}

Engine::Routine FeedController::Feed()
{
    _animator->SetTrigger(_cookieEatingAnimTrigger);
    co_await Engine::Seconds(_feedAliveDelay);
    _foodEaten.Raise();
    _animator->SetTrigger(_eatenTriggerName);
}

}
