/*
 * Converts between the world, the screen and the view that is drawn with. Sizes come from the set
 * or derived orthographic size, divided by the zoom, while place and direction come from the
 * transform. Enabled cameras stand in a shared list, whose first is the main one.
 */
#include "engine/graphics/Camera.h"

#include "engine/Transform.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Engine {

REGISTER_TYPE(Camera);

static std::vector<Camera*> EnabledCameras;

void Camera::Describe(TypeBuilder<Camera>& type) { type.Field("orthographicSize", &Camera::_orthographicSize); }

Ref<Camera> Camera::GetMain() { return EnabledCameras.empty() ? nullptr : EnabledCameras.front(); }

void Camera::OnEnabled() { EnabledCameras.push_back(this); }

// When the main camera goes, the one enabled next after it takes over; enabled again, it stands at
// the end.
void Camera::OnDisabled() { std::erase(EnabledCameras, this); }

float Camera::GetOrthographicSize() const
{
    const Vector2 screen(Display::GetSize());
    constexpr float HalfWidth = Display::StageWidth / Display::StageUnitsPerWorldUnit / 2;
    // Without a set size the width is what is kept: with a half width of 5, a screen of 1000 by
    // 2000 gives 10, and a zoom of 2 makes it 5.
    return _orthographicSize.value_or(screen.Y / screen.X * HalfWidth) / _zoom;
}

void Camera::SetOrthographicSize(float size)
{
    // A size that was not set yet is unequal to any number, so the first call always counts as a
    // change.
    if (size == _orthographicSize)
        return;
    _orthographicSize = size;
    ++_changes;
}

void Camera::SetZoom(float zoom)
{
    if (std::exchange(_zoom, zoom) != zoom)
        ++_changes;
}

uint32_t Camera::GetVersion() const { return GetTransform().GetVersion() + _changes; }

Vector3 Camera::WorldToScreen(Vector3 point) const
{
    const Vector3 seen = GetTransform().GetMatrix().Inverse().Point(point);
    const Vector2 pixels = seen.Flat() / GetUnitsPerPixel() + Vector2(Display::GetSize()) / 2;
    return { pixels, seen.Z };
}

Vector3 Camera::ScreenToWorld(Vector3 point) const
{
    const Vector2 seen = (point.Flat() - Vector2(Display::GetSize()) / 2) * GetUnitsPerPixel();
    return GetTransform().GetMatrix().Point({ seen, point.Z });
}

Vector3 Camera::ViewportToWorld(Vector3 point) const
{
    return ScreenToWorld({ point.Flat() * Vector2(Display::GetSize()), point.Z });
}

ViewMatrix Camera::GetView() const
{
    const Matrix seen = GetTransform().GetMatrix().Inverse();
    // Half of the window, not of the screen, so that the world beside the screen is drawn too. A
    // point this far from the middle comes to 1; depth is flattened to 0.
    const Vector2 half = GetVisibleSize() / 2;
    const auto column = [&](Vector3 axis, float w) { return std::array { axis.X / half.X, axis.Y / half.Y, 0.f, w }; };
    ViewMatrix view;
    auto into = view.begin();
    for (const auto& part :
        { column(seen.Right, 0), column(seen.Up, 0), column(seen.Forward, 0), column(seen.Position, 1) })
        into = std::copy(part.begin(), part.end(), into);
    return view;
}

}
