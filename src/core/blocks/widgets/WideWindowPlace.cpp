/*
 * Switches a rectangle between its usual place and one for wide windows, on enabling and whenever
 * the display's version changes. The usual data are saved on the way out and restored on the way
 * back.
 */
#include "core/blocks/widgets/WideWindowPlace.h"

#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/Display.h"
#include "engine/ui/RectTransform.h"

#include <algorithm>

namespace Morvane::Core {

REGISTER_TYPE(WideWindowPlace);

void WideWindowPlace::Describe(Engine::TypeBuilder<WideWindowPlace>& type)
{
    type.Field("_position", &WideWindowPlace::_position)
        .Field("_size", &WideWindowPlace::_size)
        .Field("_rotation", &WideWindowPlace::_rotation)
        .Field("_growth", &WideWindowPlace::_growth);
}

void WideWindowPlace::OnLateUpdate()
{
    if (_displayVersion != Engine::Display::GetVersion())
        Place();
}

void WideWindowPlace::Place()
{
    constexpr float Shape = 1.33f; // 4 : 3
    constexpr float Margin = 255; // from the window's edge to the middle of what stands beside the board
    constexpr float HalfWidth = 242; // of that
    _displayVersion = Engine::Display::GetVersion();
    const auto window = Engine::Vector2(Engine::Display::GetWindowSize());
    const bool isWide = window.X >= window.Y * Shape;
    auto& rectangle = *GetObject().Get<Engine::RectTransform>();
    if (!isWide) {
        if (_usual)
            _usual->ApplyToTransform(rectangle);
        _usual.reset();
        return;
    }
    // Saved once only: at a second resize the rectangle already lies in the wide place, which must
    // not become the usual one.
    if (!_usual)
        _usual = RectTransformData(rectangle);
    // A window 3000 units wide gives 1500 - 255 = 1245 to each side, and below a width of at most
    // 2 * (1245 - 242) = 2006.
    const float outermost = window.X / Engine::Display::GetPixelsPerStageUnit() / 2 - Margin;
    rectangle.SetAnchoredPosition({ std::clamp(_position.X, -outermost, outermost), _position.Y });
    rectangle.SetLocalRotation(Engine::Quaternion::AroundView(_rotation));
    if (_size != Engine::Vector2())
        rectangle.SetSize({ std::min(_size.X, 2 * (outermost - HalfWidth)), _size.Y });
    // Starts from the saved scale, so that repeated placing doesn't multiply the growth.
    if (_growth != 1)
        rectangle.SetLocalScale(_usual->LocalScale * _growth);
}

}
