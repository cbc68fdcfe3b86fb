#pragma once

#include "engine/Rect.h"
#include "engine/Transform.h"

#include <array>

namespace Morvane::Engine {

/// A rectangle that hangs in its parent's rectangle by two anchors. Its position counts from there to its pivot.
class RectTransform final : public Transform {
public:
    static void Describe(TypeBuilder<RectTransform>& type);

    /// Fractions of the parent's rectangle. Where both are equal the size is fixed, else it follows the parent's.
    Vector2 GetAnchorMin() const { return _anchorMin; }
    Vector2 GetAnchorMax() const { return _anchorMax; }
    void SetAnchorMin(Vector2 anchor);
    void SetAnchorMax(Vector2 anchor);
    /// The point that it is placed, turned and scaled by, as fractions of its own rectangle.
    Vector2 GetPivot() const { return _pivot; }
    void SetPivot(Vector2 pivot);

    /// From the anchors to the pivot; the same as the local position.
    Vector3 GetAnchoredPosition() const { return GetLocalPosition(); }
    void SetAnchoredPosition(Vector3 position) { SetLocalPosition(position); }
    /// How much larger it is than the area between its anchors.
    Vector2 GetSizeDelta() const { return _sizeDelta; }
    void SetSizeDelta(Vector2 size);

    /// From each anchor to the corner beside it.
    Vector2 GetOffsetMin() const;
    Vector2 GetOffsetMax() const;
    void SetOffsetMin(Vector2 offset);
    void SetOffsetMax(Vector2 offset);

    /// In its own space, where the pivot is the origin.
    Rect GetRect() const;
    Vector2 GetSize() const { return GetRect().GetSize(); }
    /// Makes it that large whatever its anchors are.
    void SetSize(Vector2 size);
    void SetWidth(float width) { SetSize({ width, GetSize().Y }); }
    void SetHeight(float height) { SetSize({ GetSize().X, height }); }

    /// Bottom left, top left, top right, bottom right.
    std::array<Vector3, 4> GetWorldCorners() const;
    bool Contains(Vector2 worldPoint) const;

private:
    Vector3 GetOrigin() const override;

    /// The parent's rectangle in the parent's own space; a point without a parent rectangle.
    Rect GetParentRect() const;

    Vector2 _anchorMin { 0.5f, 0.5f };
    Vector2 _anchorMax { 0.5f, 0.5f };
    Vector2 _pivot { 0.5f, 0.5f };
    Vector2 _sizeDelta { 100, 100 };

    mutable Rect _rect;
    mutable uint32_t _rectVersion = UINT32_MAX;
};

}
