/*
 * Starts the gesture the moment a finger comes down and raises Pressed once the state is set; a
 * refused Begin raises nothing.
 */
#include "engine/input/PressGesture.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Engine {

REGISTER_TYPE(PressGesture);

void PressGesture::Describe(TypeBuilder<PressGesture>& type)
{
    type.Field("pressed", &PressGesture::Pressed).Field("released", &PressGesture::Released);
}

void PressGesture::OnPressed()
{
    if (!Begin(Sharing::WithAll))
        return;
    SetState(GestureState::Began);
    Pressed.Raise();
}

}
