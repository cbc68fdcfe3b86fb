#pragma once

#include "engine/Component.h"
#include "engine/Event.h"
#include "engine/input/Pointer.h"

#include <optional>

namespace Morvane::Engine {

class Gesture;

/// Is asked before a gesture acts.
class IGestureDelegate {
public:
    virtual ~IGestureDelegate() = default;

    virtual bool MayReceive(const Gesture& gesture, const Pointer& pointer) = 0;
    virtual bool MayBegin(const Gesture& gesture) = 0;
    /// Without a delegate, a drag or a long tap takes the pointer from all other gestures.
    virtual bool MayRunTogether(const Gesture& begun, const Gesture& other) = 0;
};

enum class GestureState {
    Idle = 0,
    Possible = 1, ///< pressed, and not yet decided
    Began = 2,
    Changed = 3,
    Ended = 4,
    Cancelled = 5,
    Failed = 6 ///< the player did something else
};

/// Recognises something that a player does with one finger on its object, or on something below it. What has begun goes
/// on while another finger is still there.
/// The gestures of the main camera's object get the pointers that meet nothing.
class Gesture : public Component {
public:
    /// While a failure is told, the pointer is still there.
    Event<GestureState> StateChanged;
    GestureState GetState() const { return _state; }

    /// The one that it follows now.
    const std::optional<Pointer>& GetPointer() const { return _pointer; }
    /// Also afterwards.
    Vector2 GetScreenPosition() const { return _screenPosition; }

    /// Lets go of the pointer; a running gesture ends.
    void Cancel() { Finish(GestureState::Cancelled); }

    void SetDelegate(Ref<IGestureDelegate> delegate) { _delegate = delegate; }

protected:
    virtual void OnPressed() { }
    virtual void OnMoved() { }
    /// Each frame while the pointer is down.
    virtual void OnHeld() { }
    /// Another finger goes on with what has begun.
    virtual void OnFingerChanged() { }
    /// Of a pointer that has not begun anything yet.
    virtual void OnReleased(const Pointer&) { }
    /// What had begun is over: the finger has gone, or was taken away.
    virtual void OnEnded() { }

    enum class Sharing { WithAll, WithFriends };
    /// To be called when the gesture is recognised. False when it may not begin; then it has failed.
    bool Begin(Sharing sharing);
    void SetState(GestureState state);
    /// Lets go of the pointer.
    void Finish(GestureState state);

    /// Further from where it was pressed than a tap may go.
    bool HasLeftPlace() const;
    /// Where a point of the screen lies in the world of this object, at its depth.
    Vector3 ToWorld(Vector2 screenPoint) const;
    Vector2 ToScreen(Vector3 worldPoint) const;

private:
    friend class Pointers;

    void OnDisabled() override { Cancel(); }

    bool IsRunning() const { return _state == GestureState::Began || _state == GestureState::Changed; }
    bool Has(const Pointer& pointer) const { return _pointer && _pointer->Id == pointer.Id; }

    void Take(const Pointer& pointer);
    void Follow(const Pointer& pointer);
    void Leave(const Pointer& pointer, const Pointer* other);

    Ref<IGestureDelegate> _delegate;
    std::optional<Pointer> _pointer;
    Vector2 _screenPosition;
    GestureState _state = GestureState::Idle;
};

}
