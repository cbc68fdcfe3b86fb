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

void HorizontalLayoutGroup::Describe(TypeBuilder<HorizontalLayoutGroup>& type) { type.Base<LineLayoutGroup>(); }

void VerticalLayoutGroup::Describe(TypeBuilder<VerticalLayoutGroup>& type) { type.Base<LineLayoutGroup>(); }

LayoutSize LineLayoutGroup::Measure(const RectTransform& child, Axis axis) const
{
    if (GetSizing(axis) == Sizing::Own) {
        const float length = Along(axis, child.GetSize());
        return { length, length, 0 };
    }
    LayoutSize size = LayoutElement::Measure(child.GetObject(), axis);
    if (GetSizing(axis) == Sizing::Stretched)
        size.Flexible = std::max(size.Flexible, 1.f);
    return size;
}

LayoutSize LineLayoutGroup::GetLayoutSize(Axis axis) const
{
    LayoutSize sum { 0, 0, 0 };
    const auto children = GetChildren();
    for (const RectTransform* child : children) {
        const LayoutSize size = Measure(*child, axis);
        if (axis == _direction)
            sum = { sum.Minimum + size.Minimum, sum.Preferred + size.Preferred, sum.Flexible + size.Flexible };
        else
            sum = { std::max(sum.Minimum, size.Minimum), std::max(sum.Preferred, size.Preferred),
                std::max(sum.Flexible, size.Flexible) };
    }
    float extra = GetPaddingSum(axis);
    if (axis == _direction && !children.empty())
        extra += _spacing * float(children.size() - 1);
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
    const auto children = GetChildren();
    if (children.empty())
        return;
    const LayoutSize all = GetLayoutSize(axis);
    const float room = GetRoom(axis);
    const float extra = GetPaddingSum(axis) + _spacing * float(children.size() - 1);
    const float minimum = all.Minimum - extra;
    const float preferred = all.Preferred - extra;
    const float free = room + GetPaddingSum(axis) - extra;
    // Up to what is preferred everybody grows alike; what is left over then goes to the flexible ones.
    const float growth = preferred > minimum ? std::clamp((free - minimum) / (preferred - minimum), 0.f, 1.f) : 0;
    const float left = std::max(0.f, free - preferred);
    const float share = all.Flexible > 0 ? left / all.Flexible : 0;

    float place = all.Flexible > 0 ? 0 : left * GetAlignment(axis);
    for (RectTransform* child : children) {
        const LayoutSize size = Measure(*child, axis);
        const float length = Lerp(size.Minimum, size.Preferred, growth) + share * size.Flexible;
        Place(*child, axis, place, length);
        place += length + _spacing;
    }
}

void LineLayoutGroup::ArrangeAcross(Axis axis) const
{
    const float room = GetRoom(axis);
    for (RectTransform* child : GetChildren()) {
        const LayoutSize size = Measure(*child, axis);
        const float wanted = size.Flexible > 0 ? std::max(room, size.Preferred) : size.Preferred;
        const float length =
            GetSizing(axis) == Sizing::Own ? wanted : std::clamp(wanted, size.Minimum, std::max(size.Minimum, room));
        Place(*child, axis, (room - length) * GetAlignment(axis), length);
    }
}

}
