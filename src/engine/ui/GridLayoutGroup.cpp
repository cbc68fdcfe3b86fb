/*
 * Lays out children row by row in cells of one size. Measuring and arranging share CountColumns,
 * so the length asked for matches the cells placed. Without a fixed number of columns, the rows
 * depend on the horizontal room, so the width must be settled before the height.
 */
#include "engine/ui/GridLayoutGroup.h"

#include "engine/TypeBuilder.h"
#include "engine/ui/RectTransform.h"

#include <algorithm>

namespace Morvane::Engine {

REGISTER_TYPE(GridLayoutGroup);

void GridLayoutGroup::Describe(TypeBuilder<GridLayoutGroup>& type)
{
    type.Base<LayoutGroup>()
        .Field("cellSize", &GridLayoutGroup::_cellSize)
        .Field("spacing", &GridLayoutGroup::_spacing)
        .Field("columns", &GridLayoutGroup::_columns);
}

int GridLayoutGroup::CountColumns(int children) const
{
    if (_columns > 0)
        return std::min(_columns, std::max(1, children));
    const float step = _cellSize.X + _spacing.X;
    // The last cell needs no spacing after it, so the room gets one more: 320 wide with cells of
    // 100 and spacing of 10 gives 330 / 110 = 3 columns, not 2. The small addition guards against
    // rounding just below a whole number.
    const int fitting = step > 0 ? int((GetRoom(Axis::Horizontal) + _spacing.X + 0.001f) / step) : 1;
    return std::clamp(fitting, 1, std::max(1, children));
}

LayoutSize GridLayoutGroup::GetLayoutSize(Axis axis) const
{
    const int children = int(GetChildren().size());
    const int columns = CountColumns(children);
    // Rows are rounded up: 7 children in 3 columns need (7 + 2) / 3 = 3.
    const int count = axis == Axis::Horizontal ? columns : (children + columns - 1) / columns;
    const float length = Along(axis, _cellSize) * float(count) + Along(axis, _spacing) * float(std::max(0, count - 1));
    return { length + GetPaddingSum(axis), length + GetPaddingSum(axis), 0 };
}

void GridLayoutGroup::Arrange(Axis axis)
{
    const auto children = GetChildren();
    const int columns = CountColumns(int(children.size()));
    const float used = GetLayoutSize(axis).Preferred - GetPaddingSum(axis);
    const float first = (GetRoom(axis) - used) * GetAlignment(axis);
    for (int i = 0; i < int(children.size()); ++i) {
        const int index = axis == Axis::Horizontal ? i % columns : i / columns;
        Place(*children[size_t(i)], axis, first + float(index) * (Along(axis, _cellSize) + Along(axis, _spacing)),
            Along(axis, _cellSize));
    }
}

}
