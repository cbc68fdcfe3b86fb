/*
 * Gives layout groups their common tools: which children take part, how much room there is, and
 * how to set a child's rectangle. Groups measure in lengths from the left or top inside the
 * padding, and Place turns these into anchors, size and position.
 */
#include "engine/ui/LayoutGroup.h"

#include "engine/TypeBuilder.h"
#include "engine/ui/LayoutElement.h"
#include "engine/ui/RectTransform.h"

namespace Morvane::Engine {

void LayoutGroup::Describe(TypeBuilder<LayoutGroup>& type)
{
    type.Field("padding", &LayoutGroup::_padding)
        .Field("horizontal", &LayoutGroup::_horizontal)
        .Field("vertical", &LayoutGroup::_vertical);
}

/// None when the child has no place in the layout.
static RectTransform* GetRectangle(const SceneObject& child)
{
    if (!child.IsActive())
        return nullptr;
    const auto element = child.Get<LayoutElement>();
    return element && element->IsIgnoringLayout ? nullptr : child.GetTransform().As<RectTransform>();
}

std::vector<RectTransform*> LayoutGroup::GetChildren() const
{
    std::vector<RectTransform*> children;
    for (const auto& child : GetObject().GetChildren())
        if (RectTransform* rectangle = GetRectangle(*child))
            children.push_back(rectangle);
    return children;
}

float LayoutGroup::GetPaddingSum(Axis axis) const { return Along(axis, _padding.GetSize()); }

float LayoutGroup::GetRoom(Axis axis) const
{
    const auto* rectangle = GetTransform().As<RectTransform>();
    // Without a rectangle of its own the group has no room to share out.
    return rectangle ? Along(axis, rectangle->GetSize()) - GetPaddingSum(axis) : 0;
}

float LayoutGroup::GetAlignment(Axis axis) const
{
    return (axis == Axis::Horizontal ? float(_horizontal) : float(_vertical)) / 2;
}

// Changes one axis only and writes the other back as it was, so that the pass for heights leaves
// the widths alone.
void LayoutGroup::Place(RectTransform& child, Axis axis, float place, float length) const
{
    place += GetPadding(axis);
    Vector2 anchor = child.GetAnchorMin();
    Vector2 size = child.GetSizeDelta();
    Vector3 position = child.GetAnchoredPosition();
    if (axis == Axis::Horizontal) {
        anchor.X = 0;
        size.X = length;
        // The position is that of the pivot: padding 10, place 20, length 80 and pivot 0.5 give 30
        // + 40 = 70.
        position.X = place + length * child.GetPivot().X;
    } else {
        anchor.Y = 1;
        size.Y = length;
        // Y grows upwards from the anchor at the top, so the same numbers give -70.
        position.Y = -place - length * (1 - child.GetPivot().Y);
    }
    // With both anchors on one spot, the parent's size adds nothing and the size delta is the
    // length itself.
    Vector2 anchorMax = child.GetAnchorMax();
    (axis == Axis::Horizontal ? anchorMax.X : anchorMax.Y) = Along(axis, anchor);
    child.SetAnchorMin(anchor);
    child.SetAnchorMax(anchorMax);
    child.SetSizeDelta(size);
    child.SetAnchoredPosition(position);
}

}
