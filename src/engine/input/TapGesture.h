#pragma once

#include "engine/content/WiredEvent.h"
#include "engine/input/Gesture.h"

namespace Morvane::Engine {

/// A tap, a double tap or a long tap. Taps share a touch: the double tap's single taps are reported too.
class TapGesture final : public Gesture {
public:
    static void Describe(TypeBuilder<TapGesture>& type);

    WiredEvent<> Tapped;

private:
    void OnPressed() override;
    void OnMoved() override;
    void OnHeld() override;
    void OnReleased(const Pointer& pointer) override;

    void Recognise(Sharing sharing);

    int _taps = 1;
    float _holdSeconds = 0; ///< above 0 it is a long tap, reported while the finger is still down

    int _count = 0;
    double _lastTapTime = 0;
};

}
