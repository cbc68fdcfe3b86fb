/*
 * Declares a behaviour with a single routine, whose timing, triggers and event are bound by name
 * in Describe.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/Routine.h"
#include "engine/animation/Animator.h"
#include "engine/content/WiredEvent.h"

#include <string>

namespace Morvane::Game {

/// Something that the pet eats.
class FeedController final : public Core::BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<FeedController>& type);

    /// Ends when it is eaten.
    Engine::Routine Feed();

private:
    Engine::Ref<Engine::Animator> _animator;
    // Seconds from the eating trigger until _foodEaten is raised.
    float _feedAliveDelay = 1;
    std::string _eatenTriggerName = "Eaten";
    std::string _cookieEatingAnimTrigger = "Eating";
    Engine::WiredEvent<> _foodEaten;
};

}
