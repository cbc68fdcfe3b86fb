#include "engine/input/PressGesture.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Engine {

REGISTER_TYPE(PressGesture);

void PressGesture::Describe(TypeBuilder<PressGesture>&) { }

void PressGesture::OnPressed()
{
    if (!Begin(Sharing::WithAll))
        return;
    SetState(GestureState::Began);
    Pressed.Raise();
}

}
