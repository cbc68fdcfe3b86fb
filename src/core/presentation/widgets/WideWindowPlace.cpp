/*
 * Swaps a rectangle between its usual layout and a configured one for wide windows, whenever the
 * display version changes.
 */
#include "core/presentation/widgets/WideWindowPlace.h"

#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/Display.h"
#include "engine/ui/RectTransform.h"

namespace Morvane::Core {

REGISTER_TYPE(WideWindowPlace);

void WideWindowPlace::Describe(Engine::TypeBuilder<WideWindowPlace>& type)
{
    type.Field("_position", &WideWindowPlace::_position)
        .Field("_size", &WideWindowPlace::_size)
        .Field("_rotation", &WideWindowPlace::_rotation);
}

void WideWindowPlace::OnLateUpdate()
{
    if (_displayVersion != Engine::Display::GetVersion())
        Place();
}

void WideWindowPlace::Place()
{
    constexpr float Shape = 1.59f; // 16 : 10, or what is left of it on a desktop
    _displayVersion = Engine::Display::GetVersion();
    const auto window = Engine::Vector2(Engine::Display::GetWindowSize());
    // At 1920 x 1080 the limit is 1080 * 1.59 = 1717.2, so the window is wide; at 1024 x 768 it is
    // 1221.12, so it is not.
    const bool isWide = window.X >= window.Y * Shape;
    // _usual holds a value exactly while the wide layout is in use, so an unchanged shape needs no
    // work.
    if (isWide == _usual.has_value())
        return;
    auto& rectangle = *GetObject().Get<Engine::RectTransform>();
    if (!isWide) {
        _usual->ApplyToTransform(rectangle);
        _usual.reset();
        return;
    }
    // Must be taken before the setters below overwrite the values. A _size of zero keeps the usual
    // size.
    _usual = RectTransformData(rectangle);
    rectangle.SetAnchoredPosition(_position);
    rectangle.SetLocalRotation(Engine::Quaternion::AroundView(_rotation));
    if (_size != Engine::Vector2())
        rectangle.SetSize(_size);
}

}
