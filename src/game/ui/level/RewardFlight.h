#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/content/WiredEvent.h"

namespace Morvane::Core {
class GroupMotionAnimator;
}

namespace Morvane::Game {

/// Shares a reward out among the pictures that fly to the player's counter.
class RewardFlight final : public Core::BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<RewardFlight>& type);

    void SetTarget(Engine::Ref<Engine::Transform> target);
    /// Ends when everything has arrived. Each picture brings its share of the amount, in whole numbers; what is left
    /// comes at the end.
    Engine::Routine Fly(int amount, Engine::Handler<int> arrived);

private:
    Engine::Ref<Core::GroupMotionAnimator> _motionAnimator;
    Engine::WiredEvent<> _arrived; ///< with each picture
};

}
