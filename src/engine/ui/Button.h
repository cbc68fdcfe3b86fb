#pragma once

#include "engine/animation/PlaybackSystem.h"
#include "engine/content/WiredEvent.h"
#include "engine/ui/PointerEvent.h"

namespace Morvane::Engine {

class RectTransform;

/// Can be pressed. Its face sinks meanwhile.
class Button final : public Playback, public IPointerTarget {
public:
    static void Describe(TypeBuilder<Button>& type);

    WiredEvent<> Clicked;

    /// Its own switch; a canvas group above may forbid it all the same.
    bool IsInteractable() const { return _isInteractable; }
    void SetInteractable(bool isInteractable) { _isInteractable = isInteractable; }

    /// As if the player had clicked it.
    void Click();

private:
    void OnPointerPressed(const PointerEvent&) override { SetPressed(CanReact()); }
    void OnPointerReleased(const PointerEvent&) override { SetPressed(false); }
    void OnPointerEntered(const PointerEvent&) override { SetPressed(CanReact()); }
    void OnPointerLeft(const PointerEvent&) override { SetPressed(false); }
    void OnPointerClicked(const PointerEvent&) override { Click(); }
    void OnDisabled() override;
    bool Advance(float seconds) override;

    bool CanReact() const;
    void SetPressed(bool isPressed);
    void MoveFace(float depth);

    Ref<RectTransform> _face; ///< what sinks; the button itself without one
    bool _isInteractable = true;

    bool _isPressed = false;
    float _pressing = 0; ///< how far the movement has come, from 0 (up) to 1 (down)
    float _depth = 0; ///< how far the face is below its place now
};

}
