/*
 * Lines children up in a row or column and reports the room they need together. Both tasks start
 * from MeasureChildren: GetLayoutSize adds the measures up for whoever lays out this group, while
 * Arrange shares out the room the group has got. Along its direction the children divide the room
 * between them; across it, each is fitted on its own.
 */
#include "engine/ui/LineLayoutGroup.h"

#include "engine/TypeBuilder.h"
#include "engine/ui/LayoutElement.h"
#include "engine/ui/RectTransform.h"

#include <algorithm>

namespace Morvane::Engine {

REGISTER_TYPE(HorizontalLayoutGroup);
REGISTER_TYPE(VerticalLayoutGroup);

void LineLayoutGroup::Describe(TypeBuilder<LineLayoutGroup>& type)
{
    type.Base<LayoutGroup>()
        .Field("spacing", &LineLayoutGroup::_spacing)
        .Field("childWidth", &LineLayoutGroup::_width)
        .Field("childHeight", &LineLayoutGroup::_height);
}

LayoutSize LineLayoutGroup::Measure(const RectTransform& child, Axis axis) const
{
    if (GetSizing(axis) == Sizing::Own) {
        // The present size serves as minimum and preferred alike, with no flexible share, so that
        // arranging changes nothing about it.
        const float length = Along(axis, child.GetSize());
        return { length, length, 0 };
    }
    LayoutSize size = LayoutElement::Measure(child.GetObject(), axis);
    // A child that asks for a greater share keeps it.
    if (GetSizing(axis) == Sizing::Stretched)
        size.Flexible = std::max(size.Flexible, 1.f);
    return size;
}

std::vector<LineLayoutGroup::Child> LineLayoutGroup::MeasureChildren(Axis axis) const
{
    std::vector<Child> children;
    for (RectTransform* rectangle : GetChildren())
        children.push_back({ rectangle, Measure(*rectangle, axis) });
    return children;
}

LayoutSize LineLayoutGroup::Sum(std::span<const Child> children, Axis axis) const
{
    // Lengths add up along the direction; across it the largest child decides. Widths of 30 and 50
    // make 80 in a row, but 50 in a column.
    LayoutSize sum { 0, 0, 0 };
    for (const auto& [rectangle, size] : children)
        if (axis == _direction)
            sum = { sum.Minimum + size.Minimum, sum.Preferred + size.Preferred, sum.Flexible + size.Flexible };
        else
            sum = { std::max(sum.Minimum, size.Minimum), std::max(sum.Preferred, size.Preferred),
                std::max(sum.Flexible, size.Flexible) };
    return sum;
}

float LineLayoutGroup::GetExtra(size_t children, Axis axis) const
{
    // The check for children comes first, as the count is unsigned and 0 - 1 would wrap around.
    const float gaps = axis == _direction && children > 0 ? _spacing * float(children - 1) : 0;
    return GetPaddingSum(axis) + gaps;
}

LayoutSize LineLayoutGroup::GetLayoutSize(Axis axis) const
{
    const auto children = MeasureChildren(axis);
    const LayoutSize sum = Sum(children, axis);
    const float extra = GetExtra(children.size(), axis);
    return { sum.Minimum + extra, sum.Preferred + extra, sum.Flexible };
}

void LineLayoutGroup::Arrange(Axis axis)
{
    if (axis == _direction)
        ArrangeAlong(axis);
    else
        ArrangeAcross(axis);
}

void LineLayoutGroup::ArrangeAlong(Axis axis) const
{
    const auto children = MeasureChildren(axis);
    if (children.empty())
        return;
    const LayoutSize all = Sum(children, axis);
    // GetRoom has taken the padding off and GetExtra contains it again, so it is added back once.
    // A length of 200 with padding 20 and one gap of 10 leaves 180 + 20 - 30 = 170.
    const float free = GetRoom(axis) + GetPaddingSum(axis) - GetExtra(children.size(), axis);
    // Up to what is preferred everybody grows alike; what is left over then goes to the flexible ones.
    const float growth =
        all.Preferred > all.Minimum ? std::clamp((free - all.Minimum) / (all.Preferred - all.Minimum), 0.f, 1.f) : 0;
    const float left = std::max(0.f, free - all.Preferred);
    // With 60 left and flexible values of 1 and 3, a share is 15, and the children get 15 and 45
    // on top.
    const float share = all.Flexible > 0 ? left / all.Flexible : 0;

    // Flexible children use up what is left, so alignment has a say only without them.
    float place = all.Flexible > 0 ? 0 : left * GetAlignment(axis);
    for (const auto& [rectangle, size] : children) {
        // Two children from 50 to 100 in a room of 150 have a growth of 0.5 and get 75 each. In
        // less than 100 both stay at 50 and run over the end.
        const float length = Lerp(size.Minimum, size.Preferred, growth) + share * size.Flexible;
        Place(*rectangle, axis, place, length);
        place += length + _spacing;
    }
}

void LineLayoutGroup::ArrangeAcross(Axis axis) const
{
    const float room = GetRoom(axis);
    for (const auto& [rectangle, size] : MeasureChildren(axis)) {
        // A flexible child fills the room, others stop at what they prefer.
        const float wanted = size.Flexible > 0 ? std::max(room, size.Preferred) : size.Preferred;
        // The upper bound is never below the minimum, which std::clamp requires; a child may thus
        // be longer than the room. One that keeps its own size isn't cut at all.
        const float length =
            GetSizing(axis) == Sizing::Own ? wanted : std::clamp(wanted, size.Minimum, std::max(size.Minimum, room));
        Place(*rectangle, axis, (room - length) * GetAlignment(axis), length);
    }
}

}
