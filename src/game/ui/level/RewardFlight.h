#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/presentation/movement/BezierPath.h"
#include "engine/content/WiredEvent.h"

namespace Morvane::Engine {
template <class T>
class TypeBuilder;
}

namespace Morvane::Game {

/// Sends copies of a reward's picture to the player's counter, one after the other.
class RewardFlight final : public Core::BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<RewardFlight>& type);

    void SetTarget(Engine::Ref<Engine::Transform> target) { _target = std::move(target); }
    /// Ends when everything has arrived. Each copy brings its share of the amount, in whole numbers; what is left comes
    /// with the last one.
    Engine::Routine Fly(int amount, Engine::Handler<int> arrived);

private:
    Engine::Routine FlyElement(int share, Engine::Handler<int> arrived);
    Core::BezierPath MakeArc(Engine::Vector3 start, Engine::Vector3 end) const;

    Engine::Ref<Engine::SceneObject> _element; ///< the picture that stays behind
    Engine::Ref<Engine::Transform> _target;
    int _elementsAmount = 6;
    float _launchInterval = 0.05f;
    float _seconds = 0.6f;
    float _endScale = 0.7f; ///< the counters' pictures are smaller
    float _bend = 0.2f; ///< how far the arc stands out, as a part of its length
    Engine::WiredEvent<> _arrived; ///< with each copy

    int _flying = 0;
};

}
