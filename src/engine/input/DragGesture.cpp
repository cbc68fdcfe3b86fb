/*
 * Makes a drag out of the finger that the gesture follows, and can carry a Transform along.
 * OnMoved waits until the finger has left its place and begins; then it turns the way from
 * `_reported` into a delta in the world, shifts what is moved and raises Dragged last. After the
 * drag, OnEnded may start a tween back to `_oldPlace`, which the next drag cancels.
 */
#include "engine/input/DragGesture.h"

#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/Display.h"

#include <algorithm>

namespace Morvane::Engine {

REGISTER_TYPE(DragGesture);

void DragGesture::Describe(TypeBuilder<DragGesture>& type)
{
    type.Field("moved", &DragGesture::_moved)
        .Field("returns", &DragGesture::_returns)
        .Field("started", &DragGesture::Started)
        .Field("dragged", &DragGesture::Dragged)
        .Field("completed", &DragGesture::Completed);
}

constexpr float Grasp = 60; ///< so far from the edge a finger can still grasp something

static Vector2 GetNearestInReach(Vector2 point, float distanceFromEdge)
{
    // With 2 pixels per stage unit, a distance of 60 gives a margin of 120: in an area from 0 to
    // 1000, a point at 950 is brought to 880, and one at 500 stays.
    const float margin = distanceFromEdge * Display::GetPixelsPerStageUnit();
    const Rect area = Display::GetPlayArea();
    return { std::clamp(point.X, area.X + margin, area.GetXMax() - margin),
        std::clamp(point.Y, area.Y + margin, area.GetYMax() - margin) };
}

Vector2 DragGesture::GetFinger() const
{
    return _moved ? GetNearestInReach(GetScreenPosition(), Grasp) : GetScreenPosition();
}

void DragGesture::FetchMoved() { KeepMoved(Grasp); }

void DragGesture::KeepMoved(float distanceFromEdge)
{
    if (!_moved)
        return;
    const Vector2 place = ToScreen(_moved->GetPosition());
    // What is within reach already has the same point twice here, so it stays.
    _moved->SetPosition(_moved->GetPosition() + ToWorld(GetNearestInReach(place, distanceFromEdge)) - ToWorld(place));
}

void DragGesture::OnMoved()
{
    if (GetState() == GestureState::Possible) {
        if (!HasLeftPlace() || !Begin(Sharing::WithFriends))
            return;
        SetState(GestureState::Began);
        _return.Cancel();
        // A drag that interrupts the return finds `_oldPlace` still set and keeps it; noting the
        // place anew would make it return to somewhere on the way.
        if (_returns && !_oldPlace)
            _oldPlace = _moved->GetLocalPosition();
        Started.Raise();
        if (!GetPointer())
            return; // cancelled by a listener
    }
    _delta = ToWorld(GetFinger()) - ToWorld(_reported);
    _reported = GetFinger();
    if (_moved) {
        _moved->SetPosition(_moved->GetPosition() + _delta);
        KeepMoved(0); // it may have been far from the finger
    }
    SetState(GestureState::Changed);
    Dragged.Raise();
}

/// Whoever works with short strokes finds it where he has let it go.
void DragGesture::OnEnded()
{
    constexpr float PatienceSeconds = 1.5f;
    constexpr float ReturnSeconds = 0.4f;
    Completed.Raise();
    if (_oldPlace && _moved && IsEnabled())
        _return = Tweens::MoveLocally(*_moved, *_oldPlace, ReturnSeconds)
                      .SetEasing(Easing::Kind::InOutQuad)
                      .SetDelay(PatienceSeconds)
                      .WhenCompleted({ this, &DragGesture::OnReturned });
}

void DragGesture::OnReturned()
{
    _oldPlace.reset();
    FetchMoved();
    Returned.Raise();
}

}
