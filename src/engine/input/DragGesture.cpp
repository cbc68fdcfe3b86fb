#include "engine/input/DragGesture.h"

#include "engine/Transform.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Engine {

REGISTER_TYPE(DragGesture);

void DragGesture::Describe(TypeBuilder<DragGesture>& type)
{
    type.Field("moved", &DragGesture::_moved)
        .Field("started", &DragGesture::Started)
        .Field("dragged", &DragGesture::Dragged)
        .Field("completed", &DragGesture::Completed);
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
    _delta = ToWorld(GetScreenPosition()) - ToWorld(_reported);
    _reported = GetScreenPosition();
    if (_moved)
        _moved->SetPosition(_moved->GetPosition() + _delta);
    SetState(GestureState::Changed);
    Dragged.Raise();
}

}
