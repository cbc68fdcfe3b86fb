#pragma once

#include "engine/Component.h"
#include "engine/Event.h"
#include "engine/ui/PointerEvent.h"

namespace Morvane::Engine {

class RectTransform;

/// Moves a content that is larger than its own rectangle: dragged, thrown, and pulled back at the ends.
class ScrollView final : public Component, public IDragTarget, public IScrollTarget {
public:
    static void Describe(TypeBuilder<ScrollView>& type);

    const Ref<RectTransform>& GetContent() const { return _content; }

    /// 0 shows the left and the lower end of the content, 1 the right and the upper one.
    Vector2 GetNormalizedPosition() const;
    float GetVerticalPosition() const { return GetNormalizedPosition().Y; }
    void SetNormalizedPosition(Vector2 position);
    void SetHorizontalPosition(float position) { SetNormalizedPosition({ position, GetNormalizedPosition().Y }); }
    void SetVerticalPosition(float position) { SetNormalizedPosition({ GetNormalizedPosition().X, position }); }

private:
    void OnDragBegun(const PointerEvent& event) override;
    void OnDragged(const PointerEvent& event) override;
    void OnDragEnded(const PointerEvent&) override { _isDragging = false; }
    void OnScrolled(Vector2 steps) override;
    void OnMotion() override;

    struct Range {
        Vector2 Offset; ///< from the view's lower left corner to the content's
        Vector2 Hidden; ///< how much longer the content is; below 0 when it is smaller
    };
    Range GetRange() const;
    /// How far the content must go to leave no gap.
    Vector2 GetOvershoot() const;
    void Shift(Vector2 way);

    Ref<RectTransform> _content;
    bool _isHorizontal = false;
    bool _isVertical = true;

    bool _isDragging = false;
    Vector2 _speed; ///< stage units a second
    Vector2 _draggedWay; ///< in this frame
};

}
