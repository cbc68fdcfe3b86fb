/*
 * Tells whether a point lies in an invisible area, which comes from the RectTransform if the
 * object has one and otherwise from the centre and size.
 */
#include "engine/input/TouchArea.h"

#include "engine/TypeBuilder.h"
#include "engine/ui/RectTransform.h"

namespace Morvane::Engine {

REGISTER_TYPE(TouchArea);

void TouchArea::Describe(TypeBuilder<TouchArea>& type)
{
    type.Base<Renderer>()
        .Field("shape", &TouchArea::_shape)
        .Field("center", &TouchArea::_center)
        .Field("size", &TouchArea::_size);
}

Rect TouchArea::GetArea() const
{
    const auto* rectangle = GetTransform().As<RectTransform>();
    return rectangle ? rectangle->GetRect() : Rect::Around(_center, _size);
}

bool TouchArea::Contains(Vector2 worldPoint) const
{
    if (!Renderer::Contains(worldPoint))
        return false;
    if (_shape == Shape::Rectangle)
        return true;
    const Rect area = GetArea();
    const Matrix& place = GetTransform().GetMatrix();
    // Undoing the object's matrix lets the ellipse turn and stretch with the object.
    const Vector2 point = place.Inverse().Point({ worldPoint, place.Position.Z }).Flat() - area.GetCenter();
    // In an area of 4 by 2, a point (1, 0.5) from the centre gives 0.25 + 0.25 and is inside; the
    // corner (2, 1) gives 2 and is outside.
    return (point / area.Width * 2).X * (point / area.Width * 2).X +
        (point / area.Height * 2).Y * (point / area.Height * 2).Y <=
        1;
}

}
