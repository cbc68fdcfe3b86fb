#pragma once

#include "engine/content/WiredEvent.h"
#include "engine/input/Gesture.h"

namespace Morvane::Engine {

/// Tells when a finger comes down and when it goes.
class PressGesture final : public Gesture {
public:
    static void Describe(TypeBuilder<PressGesture>& type);

    WiredEvent<> Pressed;
    /// Also when the press was taken away.
    WiredEvent<> Released;

private:
    void OnPressed() override;
    void OnEnded() override { Released.Raise(); }
};

}
