/*
 * Carries a gesture through its states, between Pointers, which calls Take, Follow and Leave, and
 * the subclasses, which decide through Begin and SetState when something is recognised. Take makes
 * it Possible; Finish ends it from there or from a running state, and lets go of the pointer after
 * telling the new state. Listeners to StateChanged run in the middle of these steps, so the code
 * after a change of state checks again what it relies on.
 */
#include "engine/input/Gesture.h"

#include "engine/Transform.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Display.h"
#include "engine/input/Pointers.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/WidgetSystem.h"

namespace Morvane::Engine {

void Gesture::Take(const Pointer& pointer)
{
    _pointer = pointer;
    _screenPosition = pointer.Position;
    SetState(GestureState::Possible);
    // A listener to the state may have cancelled it just now, and then there is no press to tell.
    if (Has(pointer))
        OnPressed();
}

void Gesture::Follow(const Pointer& pointer)
{
    _pointer = pointer;
    _screenPosition = pointer.Position;
    OnMoved();
}

void Gesture::Leave(const Pointer& pointer, const Pointer* other)
{
    _screenPosition = pointer.Position;
    if (!IsRunning()) {
        OnReleased(pointer);
        _pointer.reset();
    } else if (other) {
        _pointer = *other;
        _screenPosition = other->Position;
        OnFingerChanged();
    } else {
        Finish(GestureState::Ended);
    }
}

bool Gesture::Begin(Sharing sharing)
{
    if (_delegate && !_delegate->MayBegin(*this)) {
        Finish(GestureState::Failed);
        return false;
    }
    if (sharing == Sharing::WithFriends)
        World::Current().GetSystem<Pointers>().TakeOver(_pointer->Id, *this);
    return true;
}

void Gesture::SetState(GestureState state)
{
    _state = state;
    StateChanged.Raise(state);
}

void Gesture::Finish(GestureState state)
{
    const bool wasRunning = IsRunning();
    // A gesture that is over or was never pressed stays as it is, so cancelling twice raises
    // nothing, and OnEnded runs once for what had begun.
    if (!wasRunning && _state != GestureState::Possible)
        return;
    SetState(state);
    if (_state != state)
        return; // a listener has given it the pointer anew
    _pointer.reset();
    if (wasRunning)
        OnEnded();
}

bool Gesture::HasLeftPlace() const
{
    const float limit = WidgetSystem::DragDistance * Display::GetPixelsPerStageUnit();
    return (_pointer->Position - _pointer->PressPosition).Length() >= limit;
}

Vector3 Gesture::ToWorld(Vector2 screenPoint) const
{
    if (const auto canvas = GetObject().GetInParents<Canvas>())
        return canvas->ScreenToWorld(screenPoint);
    const auto camera = Camera::GetMain();
    if (!camera)
        return screenPoint;
    // The point gets the depth at which the camera sees this object, since a point of the screen
    // alone fits many places in the world.
    return camera->ScreenToWorld({ screenPoint, camera->WorldToScreen(GetTransform().GetPosition()).Z });
}

Vector2 Gesture::ToScreen(Vector3 worldPoint) const
{
    if (const auto canvas = GetObject().GetInParents<Canvas>())
        return canvas->WorldToScreen(worldPoint);
    const auto camera = Camera::GetMain();
    return camera ? camera->WorldToScreen(worldPoint).Flat() : worldPoint.Flat();
}

}
