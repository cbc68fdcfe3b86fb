/*
 * Moves the content by its anchored position and measures anew where it lies each time, so no
 * scroll position is stored. GetRange compares content and view in the view's own space, and both
 * the normalized position and the overshoot derive from it. A drag moves the content at once and
 * adds up in _draggedWay, which OnMotion turns into a speed. Once the drag is over, OnMotion
 * spends that speed, or the wheel's, and pulls the content back to its ends.
 */
#include "engine/ui/ScrollView.h"

#include "engine/Clock.h"
#include "engine/TypeBuilder.h"
#include "engine/ui/Canvas.h"

#include <cmath>

namespace Morvane::Engine {

REGISTER_TYPE(ScrollView);

namespace {

    constexpr float ReturnRate = 12; ///< part of the overshoot that goes back in a second, at first
    // A throw keeps exp(-4), about 0.018 of its speed, after one second.
    constexpr float BrakeRate = 4;
    constexpr float SlowestThrow = 20;
    constexpr float WheelThrow = 700; ///< speed that each step of the wheel adds

    // With 200 hidden, offsets from -200 to 0 leave no gap: -230 gives 30, and 15 gives -15. With
    // nothing hidden there is one resting offset instead of a range.
    float FindOvershoot(float offset, float hidden, float restWhenSmall)
    {
        return hidden > 0 ? std::clamp(offset, -hidden, 0.f) - offset : restWhenSmall - offset;
    }

}

void ScrollView::Describe(TypeBuilder<ScrollView>& type)
{
    type.Field("content", &ScrollView::_content)
        .Field("horizontal", &ScrollView::_isHorizontal)
        .Field("vertical", &ScrollView::_isVertical);
}

ScrollView::Range ScrollView::GetRange() const
{
    auto* view = GetTransform().As<RectTransform>();
    // The empty range has no overshoot and reads as left and top, so callers need no test of their
    // own.
    if (!view || !_content)
        return {};
    const Matrix toView = view->GetMatrix().Inverse();
    const auto corners = _content->GetWorldCorners();
    const Vector2 min = toView.Point(corners[0]).Flat();
    const Vector2 size = toView.Point(corners[2]).Flat() - min;
    return { min - view->GetRect().GetMin(), size - view->GetSize() };
}

Vector2 ScrollView::GetNormalizedPosition() const
{
    // An offset of -50 with 200 hidden gives 0.25. It is not clamped, so it leaves 0 to 1 while
    // the content is past an end.
    const Range range = GetRange();
    return { range.Hidden.X > 0 ? -range.Offset.X / range.Hidden.X : 0,
        range.Hidden.Y > 0 ? -range.Offset.Y / range.Hidden.Y : 1 };
}

void ScrollView::SetNormalizedPosition(Vector2 position)
{
    _speed = {};
    const Range range = GetRange();
    // The wanted offset less the present one: for 0.25 of 200 hidden, from -200, it is -50 + 200 =
    // 150. An axis with nothing hidden stays put, which also avoids a meaningless position.
    Shift({ range.Hidden.X > 0 ? -position.X * range.Hidden.X - range.Offset.X : 0,
        range.Hidden.Y > 0 ? -position.Y * range.Hidden.Y - range.Offset.Y : 0 });
}

Vector2 ScrollView::GetOvershoot() const
{
    const Range range = GetRange();
    // A content that is too small rests at the left and at the top.
    return { _isHorizontal ? FindOvershoot(range.Offset.X, range.Hidden.X, 0) : 0,
        _isVertical ? FindOvershoot(range.Offset.Y, range.Hidden.Y, -range.Hidden.Y) : 0 };
}

void ScrollView::Shift(Vector2 way)
{
    if (_content && way != Vector2())
        _content->SetAnchoredPosition(_content->GetAnchoredPosition() + way);
}

void ScrollView::OnDragBegun(const PointerEvent&)
{
    _isDragging = true;
    _speed = {};
}

void ScrollView::OnDragged(const PointerEvent& event)
{
    const auto canvas = GetObject().GetInParents<Canvas>();
    if (!canvas)
        return;
    // The difference of two converted points is a way in the world, free of the canvas's own
    // position.
    const Vector2 way = canvas->ScreenToWorld(event.Position) - canvas->ScreenToWorld(event.Position - event.Delta);
    Vector2 local = GetTransform().GetMatrix().Inverse().Direction(way).Flat();
    const Vector2 overshoot = GetOvershoot();
    // Past an end the content follows at half the way, so 10 units of drag move it 5.
    local = { _isHorizontal ? local.X * (overshoot.X != 0 ? 0.5f : 1) : 0,
        _isVertical ? local.Y * (overshoot.Y != 0 ? 0.5f : 1) : 0 };
    _draggedWay += local;
    Shift(local);
}

void ScrollView::OnScrolled(Vector2 steps)
{
    // Steps add up with a throw that is still running. From rest, one step carries the content
    // about (700 - 20) / 4 = 170 units if it meets no end.
    _speed -= Vector2 { _isHorizontal ? steps.X : 0, _isVertical ? steps.Y : 0 } * WheelThrow;
}

void ScrollView::OnMotion()
{
    const float delta = Clock::GetUnscaledDelta();
    // The dragged way is divided by this below.
    if (delta <= 0)
        return;
    if (_isDragging) {
        // Averages the old speed with this frame's: from rest, 10 units in 0.02 seconds are 500,
        // so 250 is kept. Frames without movement halve it, so a pause before letting go weakens
        // the throw.
        _speed = Lerp(_speed, std::exchange(_draggedWay, {}) / delta, 0.5f);
        return;
    }
    const Vector2 overshoot = GetOvershoot();
    // Compares squares, so the limit is half a unit. Beyond it the throw ends, and the exponential
    // makes the return independent of the frame rate: at 60 frames a second about 0.18 of the gap
    // closes in each.
    if (overshoot.SquaredLength() >= 0.25f) {
        _speed = {};
        Shift(overshoot * (1 - std::exp(-ReturnRate * delta)));
    } else if (_speed.Length() > SlowestThrow) {
        Shift(_speed * delta);
        _speed *= std::exp(-BrakeRate * delta);
    } else {
        _speed = {};
        // What is left is under half a unit, so it is closed in one go instead of being approached
        // forever.
        Shift(overshoot);
    }
}

}
