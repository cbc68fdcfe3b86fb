#pragma once

#include "engine/Component.h"
#include "engine/Vector.h"

#include <optional>

namespace Morvane::Engine {
class RectTransform;
}

namespace Morvane::Game {

/// A finger on a canvas that points at something in the home's world.
class TapToContinueRectTransformProvider final : public Engine::Component {
public:
    static void Describe(Engine::TypeBuilder<TapToContinueRectTransformProvider>& type);

    /// A hand that drags takes the target there; without a place, towards the middle of the screen.
    void MoveTo(
        Engine::Transform& target, Engine::Vector2 uiOffset, std::optional<Engine::Vector2> worldGoal = std::nullopt);

private:
    /// The target may move.
    void OnLateUpdate() override { MoveFingerToTargetPosition(); }
    void MoveFingerToTargetPosition();
    void PlaceDraggingHand(Engine::Vector2 way);

    Engine::Ref<Engine::RectTransform> _finger;
    Engine::Vector2 _uiOffset; ///< in the canvas's world
    Engine::Ref<Engine::RectTransform> _draggingHand; ///< goes with the tip
    Engine::Ref<Engine::RectTransform> _tip; ///< below the finger; its x is the part of the way, in hundredths

    Engine::Ref<Engine::Transform> _worldTarget;
    std::optional<Engine::Vector2> _worldGoal;
};

}
