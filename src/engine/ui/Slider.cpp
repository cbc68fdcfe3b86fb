/*
 * Turns a pointer's place along the rectangle into a value, and the value into a fill amount and
 * the handle's anchors. Pressing and dragging both go through Follow to SetValue, which clamps,
 * shows and then raises Changed. Show reads the stored value alone, so it can be repeated without
 * telling anybody.
 */
#include "engine/ui/Slider.h"

#include "engine/TypeBuilder.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"

namespace Morvane::Engine {

REGISTER_TYPE(Slider);

void Slider::Describe(TypeBuilder<Slider>& type)
{
    type.Field("fill", &Slider::_fill)
        .Field("handle", &Slider::_handle)
        .Field("value", &Slider::_value)
        .Field("minimum", &Slider::_minimum)
        .Field("maximum", &Slider::_maximum)
        .Field("interactable", &Slider::_isInteractable);
}

void Slider::SetValue(float value)
{
    // The ends may be swapped, but std::clamp needs them in order.
    value = std::clamp(value, std::min(_minimum, _maximum), std::max(_minimum, _maximum));
    if (value == _value)
        return;
    _value = value;
    // Shown before it is raised, so a listener finds the new value in place.
    Show();
    Changed.Raise(value);
}

void Slider::SetMinimum(float minimum)
{
    _minimum = minimum;
    SetValue(_value);
    // SetValue stops early if the value still fits, yet its fraction has changed: 5 in 0 to 10 is
    // 0.5, but in 4 to 10 about 0.17.
    Show();
}

void Slider::SetMaximum(float maximum)
{
    _maximum = maximum;
    SetValue(_value);
    Show();
}

float Slider::GetNormalizedValue() const
{
    // Equal ends would divide by zero. Swapped ends work: 4 from 10 to 0 is -6 / -10 = 0.6.
    return _maximum == _minimum ? 0 : std::clamp((_value - _minimum) / (_maximum - _minimum), 0.f, 1.f);
}

void Slider::Follow(const PointerEvent& event)
{
    const auto canvas = GetObject().GetInParents<Canvas>();
    auto* rectangle = GetTransform().As<RectTransform>();
    if (!_isInteractable || !canvas || !rectangle || !CanvasGroup::AllowsInteraction(GetObject()))
        return;
    const Vector3 point = rectangle->GetMatrix().Inverse().Point(canvas->ScreenToWorld(event.Position));
    const Rect area = rectangle->GetRect();
    // The pivot is the origin, so the left edge is taken off first: with a width of 200 and a
    // centred pivot, 50 gives (50 + 100) / 200 = 0.75.
    SetNormalizedValue(std::clamp((point.X - area.X) / std::max(area.Width, 1.f), 0.f, 1.f));
}

void Slider::Show()
{
    const float value = GetNormalizedValue();
    if (_fill)
        _fill->SetFillAmount(value);
    if (_handle) {
        _handle->SetAnchorMin({ value, _handle->GetAnchorMin().Y });
        _handle->SetAnchorMax({ value, _handle->GetAnchorMax().Y });
    }
}

}
