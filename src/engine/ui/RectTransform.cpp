/*
 * Works out a rectangle from its parent's: the anchors span a part of the parent, the size delta
 * is added to that, and the pivot says where in the result the object's origin lies. Setters store
 * these values and mark the transform as moved; GetRect computes the result when asked and keeps
 * it. Offsets, corners and hit tests are derived from there.
 */
#include "engine/ui/RectTransform.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Engine {

REGISTER_TYPE(RectTransform);

void RectTransform::Describe(TypeBuilder<RectTransform>& type)
{
    type.Base<Transform>()
        .Field("anchorMin", &RectTransform::_anchorMin)
        .Field("anchorMax", &RectTransform::_anchorMax)
        .Field("pivot", &RectTransform::_pivot)
        .Field("size", &RectTransform::_sizeDelta);
}

void RectTransform::SetAnchorMin(Vector2 anchor)
{
    // Layout groups set the same values again and again; an equal one must not count as a move.
    if (anchor == _anchorMin)
        return;
    _anchorMin = anchor;
    MarkMoved(Change::Position);
}

void RectTransform::SetAnchorMax(Vector2 anchor)
{
    if (anchor == _anchorMax)
        return;
    _anchorMax = anchor;
    MarkMoved(Change::Position);
}

void RectTransform::SetPivot(Vector2 pivot)
{
    if (pivot == _pivot)
        return;
    _pivot = pivot;
    MarkMoved(Change::Position);
}

void RectTransform::SetSizeDelta(Vector2 size)
{
    if (size == _sizeDelta)
        return;
    _sizeDelta = size;
    MarkMoved(Change::Position);
}

Vector2 RectTransform::GetOffsetMin() const { return GetLocalPosition().Flat() - _sizeDelta * _pivot; }

Vector2 RectTransform::GetOffsetMax() const { return GetOffsetMin() + _sizeDelta; }

void RectTransform::SetOffsetMin(Vector2 offset)
{
    // Moves the lower left corner and leaves the upper right where it is. With pivot 0.5, size 100
    // and position 0, going from -50 to -30 makes the size 80 and the position 10, so the other
    // end stays at 50.
    const Vector2 change = offset - GetOffsetMin();
    SetSizeDelta(_sizeDelta - change);
    SetLocalPosition(GetLocalPosition() + change * (Vector2 { 1, 1 } - _pivot));
}

void RectTransform::SetOffsetMax(Vector2 offset)
{
    const Vector2 change = offset - GetOffsetMax();
    SetSizeDelta(_sizeDelta + change);
    // The lower left corner stays here, so the pivot moves by its own share of the growth.
    SetLocalPosition(GetLocalPosition() + change * _pivot);
}

Rect RectTransform::GetParentRect() const
{
    Transform* parent = GetParent();
    const auto* rectangle = parent ? parent->As<RectTransform>() : nullptr;
    // Without a parent rectangle the size is 0, and the size delta alone counts.
    return rectangle ? rectangle->GetRect() : Rect();
}

Rect RectTransform::GetRect() const
{
    // The kept rectangle holds as long as the version does, which is why each setter calls
    // MarkMoved.
    if (_rectVersion != GetVersion()) {
        // In a parent 400 wide, anchors at 0.25 and 0.75 with a delta of -20 give 200 - 20 = 180;
        // with pivot 0.5, X is -90.
        const Vector2 size = GetParentRect().GetSize() * (_anchorMax - _anchorMin) + _sizeDelta;
        _rect = { -size.X * _pivot.X, -size.Y * _pivot.Y, size.X, size.Y };
        _rectVersion = GetVersion();
    }
    return _rect;
}

void RectTransform::SetSize(Vector2 size)
{
    // Solves the sum in GetRect for the delta, so the size holds until the parent's changes.
    SetSizeDelta(size - GetParentRect().GetSize() * (_anchorMax - _anchorMin));
}

Vector3 RectTransform::GetOrigin() const
{
    const Rect parent = GetParentRect();
    // The point between the anchors that the pivot picks: 0.2 and 0.6 with pivot 0.5 give 0.4,
    // which in a parent from -100, 200 wide, is -20.
    const Vector2 anchor = _anchorMin + (_anchorMax - _anchorMin) * _pivot;
    return parent.GetMin() + parent.GetSize() * anchor;
}

std::array<Vector3, 4> RectTransform::GetWorldCorners() const
{
    const Rect rect = GetRect();
    const Matrix& place = GetMatrix();
    // Around the edge from the least corner, going up in Y first.
    return { place.Point(rect.GetMin()), place.Point({ rect.X, rect.GetYMax() }), place.Point(rect.GetMax()),
        place.Point({ rect.GetXMax(), rect.Y }) };
}

bool RectTransform::Contains(Vector2 worldPoint) const
{
    const Matrix& place = GetMatrix();
    // The point gets the rectangle's own depth, as a flat point has none, and is then compared in
    // local space.
    return GetRect().Contains(place.Inverse().Point({ worldPoint, place.Position.Z }).Flat());
}

}
