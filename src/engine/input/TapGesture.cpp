/*
 * Counts quick taps until the wanted number is reached or, with a hold time set, waits for the
 * finger to stay down that long. Both ways end in Recognise; leaving the place, or letting go of a
 * long tap early, fails.
 */
#include "engine/input/TapGesture.h"

#include "engine/TypeBuilder.h"
#include "engine/input/Pointers.h"

namespace Morvane::Engine {

REGISTER_TYPE(TapGesture);

/// From one tap's end to the next one's beginning: desktops allow about half a second from click to click.
static constexpr double SecondsBetweenTaps = 0.4;

void TapGesture::Describe(TypeBuilder<TapGesture>& type)
{
    type.Field("taps", &TapGesture::_taps)
        .Field("holdSeconds", &TapGesture::_holdSeconds)
        .Field("tapped", &TapGesture::Tapped);
}

void TapGesture::OnPressed()
{
    // Measured from the last release: after one at 10.0, a press at 10.3 counts on, while one at
    // 10.5 starts again.
    if (GetPointer()->PressTime - _lastTapTime > SecondsBetweenTaps)
        _count = 0;
}

void TapGesture::OnMoved()
{
    if (HasLeftPlace()) {
        _count = 0;
        Finish(GestureState::Failed);
    }
}

void TapGesture::OnHeld()
{
    if (_holdSeconds > 0 && World::Current().GetSystem<Pointers>().GetTime() - GetPointer()->PressTime >= _holdSeconds)
        Recognise(Sharing::WithFriends);
}

void TapGesture::OnReleased(const Pointer&)
{
    if (_holdSeconds > 0) {
        Finish(GestureState::Failed);
        return;
    }
    _lastTapTime = World::Current().GetSystem<Pointers>().GetTime();
    if (++_count >= _taps)
        Recognise(Sharing::WithAll);
}

void TapGesture::Recognise(Sharing sharing)
{
    // Cleared before Begin, so that a refused tap starts over, too.
    _count = 0;
    if (!Begin(sharing))
        return;
    Finish(GestureState::Ended);
    Tapped.Raise();
}

}
