/*
 * Moves the button's face while it is pressed or released, and raises Clicked if the button may
 * react. SetPressed only turns the direction and resumes the playback; Advance then carries
 * `_pressing` towards 1 or 0, and MoveFace turns that into a place.
 */
#include "engine/ui/Button.h"

#include "engine/Clock.h"
#include "engine/TypeBuilder.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/RectTransform.h"

namespace Morvane::Engine {

REGISTER_TYPE(Button);

namespace {

    constexpr float PressedDepth = 6;
    constexpr float SecondsDown = 0.05f;
    constexpr float SecondsUp = 0.18f;

    /// Comes up a little too far and settles.
    float EaseUp(float time)
    {
        constexpr float Overshoot = 1.7f;
        const float left = 1 - time;
        // Halfway, at 0.5, this is 1 - 0.25 * (1.35 - 1.7) = 1.0875, so the face stands about half
        // a unit above its place.
        return 1 - left * left * ((Overshoot + 1) * left - Overshoot);
    }

}

void Button::Describe(TypeBuilder<Button>& type)
{
    type.Field("face", &Button::_face)
        .Field("interactable", &Button::_isInteractable)
        .Field("clicked", &Button::Clicked);
}

bool Button::CanReact() const
{
    return _isInteractable && IsActiveAndEnabled() && CanvasGroup::AllowsInteraction(GetObject());
}

void Button::Click()
{
    if (CanReact())
        Clicked.Raise();
}

void Button::SetPressed(bool isPressed)
{
    if (isPressed == _isPressed)
        return;
    _isPressed = isPressed;
    Resume();
}

/// It also moves while the game's own time stands still.
bool Button::Advance(float)
{
    const float step = Clock::GetUnscaledDelta() / (_isPressed ? SecondsDown : -SecondsUp);
    _pressing = std::clamp(_pressing + step, 0.f, 1.f);
    MoveFace(PressedDepth * (_isPressed ? _pressing : 1 - EaseUp(1 - _pressing)));
    // The clamp ends on exactly 0 or 1, so comparing floats for equality works here.
    return _pressing != (_isPressed ? 1 : 0);
}

void Button::OnDisabled()
{
    _isPressed = false;
    _pressing = 0;
    MoveFace(0);
}

void Button::MoveFace(float depth)
{
    Transform& face = _face ? *_face : GetTransform();
    // Takes back the old depth before applying the new one, so moves made by others survive: from
    // 94 at depth 6 to depth 2 gives 98.
    face.SetLocalY(face.GetLocalPosition().Y + _depth - depth);
    _depth = depth;
}

}
