#pragma once

#include "engine/Component.h"
#include "engine/Vector.h"

namespace Morvane::Engine {
class RectTransform;
}

namespace Morvane::Game {

/// A finger on a canvas that points at something in the home's world.
class TapToContinueRectTransformProvider final : public Engine::Component {
public:
    static void Describe(Engine::TypeBuilder<TapToContinueRectTransformProvider>& type);

    void MoveTo(Engine::Transform& target, Engine::Vector2 uiOffset);
    /// Again, when the target has moved.
    void MoveFingerToTargetPosition();

private:
    Engine::Ref<Engine::RectTransform> _finger;
    Engine::Vector2 _uiOffset; ///< in the canvas's world
    Engine::Ref<Engine::RectTransform> _draggingHand; ///< moves to the left, which is turned to the screen's middle

    Engine::Ref<Engine::Transform> _worldTarget;
};

}
