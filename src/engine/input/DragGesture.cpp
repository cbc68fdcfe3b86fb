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
        .Field("started", &DragGesture::Started)
        .Field("dragged", &DragGesture::Dragged)
        .Field("completed", &DragGesture::Completed);
}

/// The nearest point at which a finger can still grasp something.
static Vector2 GetNearestInReach(Vector2 point)
{
    constexpr float Margin = 60;
    const float margin = Margin * Display::GetPixelsPerStageUnit();
    const Rect window = Display::GetWindowArea();
    return { std::clamp(point.X, window.X + margin, window.GetXMax() - margin),
        std::clamp(point.Y, window.Y + margin, window.GetYMax() - margin) };
}

Vector2 DragGesture::GetFinger() const { return _moved ? GetNearestInReach(GetScreenPosition()) : GetScreenPosition(); }

void DragGesture::FetchMoved()
{
    if (!_moved)
        return;
    const Vector2 place = ToScreen(_moved->GetPosition());
    _moved->SetPosition(_moved->GetPosition() + ToWorld(GetNearestInReach(place)) - ToWorld(place));
}

void DragGesture::OnMoved()
{
    if (GetState() == GestureState::Possible) {
        if (!HasLeftPlace() || !Begin(Sharing::WithFriends))
            return;
        SetState(GestureState::Began);
        Started.Raise();
        if (!GetPointer())
            return; // cancelled by a listener
    }
    _delta = ToWorld(GetFinger()) - ToWorld(_reported);
    _reported = GetFinger();
    if (_moved)
        _moved->SetPosition(_moved->GetPosition() + _delta);
    SetState(GestureState::Changed);
    Dragged.Raise();
}

}
