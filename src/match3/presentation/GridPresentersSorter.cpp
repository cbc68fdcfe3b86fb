/*
 * Turns a grid position into the sorting order of a part, using the options for the layer that the
 * part is on.
 */
#include "match3/presentation/GridPresentersSorter.h"

#include "engine/TypeBuilder.h"
#include "engine/graphics/SortedPart.h"

#include <algorithm>

namespace Morvane::Match3 {

REGISTER_TYPE(GridPresentersSorter);

void GridPresentersSorter::GridSortingOptions::Describe(Engine::TypeBuilder<GridSortingOptions>& type)
{
    type.Field("_sortingLayer", &GridSortingOptions::SortingLayer)
        .Field("_isLeftToRight", &GridSortingOptions::IsLeftToRight)
        .Field("_isTopToBottom", &GridSortingOptions::IsTopToBottom)
        .Field("_orderFactor", &GridSortingOptions::OrderFactor);
}

void GridPresentersSorter::Describe(Engine::TypeBuilder<GridPresentersSorter>& type)
{
    type.Field("_options", &GridPresentersSorter::_options);
}

void GridPresentersSorter::UpdateSorting(Engine::SortedPart& part, Engine::Vector2Int gridPosition) const
{
    // Should two options name the same layer, the first in the list counts.
    const auto found = std::ranges::find_if(
        _options, [&](const auto& option) { return option.SortingLayer == part.GetSortingLayer(); });
    if (found == _options.end())
        return;
    const int x = found->IsLeftToRight ? gridPosition.X : -gridPosition.X;
    const int y = found->IsTopToBottom ? -gridPosition.Y : gridPosition.Y;
    // With the default options, cell (2, 3) gets (2 - 3) * 100 = -100 and its right neighbour (3,
    // 3) gets 0, so that one covers it. Cells along a diagonal, such as (2, 3) and (3, 4), share
    // an order.
    part.SetSortingOrder((x + y) * found->OrderFactor);
}

}
