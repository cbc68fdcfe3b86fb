#pragma once

#include "engine/animation/Tween.h"
#include "engine/content/WiredEvent.h"
#include "engine/input/Gesture.h"

#include <optional>

namespace Morvane::Engine {

class Transform;

/// A finger that moves while it is down, from a little distance on.
class DragGesture final : public Gesture {
public:
    static void Describe(TypeBuilder<DragGesture>& type);

    WiredEvent<> Started;
    /// Once a frame at most; the first one follows the start at once.
    WiredEvent<> Dragged;
    /// Also when the drag was cancelled.
    WiredEvent<> Completed;
    /// What was moved lies in its old place again.
    Event<> Returned;

    /// The way since the last report, in the world; at first the whole way since the press.
    Vector3 GetDelta() const { return _delta; }

    /// What goes with the finger; may be none.
    const Ref<Transform>& GetMoved() const { return _moved; }
    /// Brings what it moves back where the player can grasp it, after the window has changed.
    void FetchMoved();

private:
    void OnPressed() override { _reported = GetFinger(); }
    void OnMoved() override;
    void OnFingerChanged() override { _reported = GetFinger(); }
    void OnEnded() override;
    void OnReturned();
    /// What goes with the finger stays within the window, however far the finger goes.
    Vector2 GetFinger() const;
    void KeepMoved(float distanceFromEdge);

    Ref<Transform> _moved; ///< goes with the finger, before anybody is told
    bool _returns = false; ///< what is moved goes back when it was let go, so that it covers nothing

    Vector2 _reported; ///< how far the reports have come, on the screen
    Vector3 _delta;
    std::optional<Vector3> _oldPlace; ///< of what has not returned yet
    Tween _return;
};

}
