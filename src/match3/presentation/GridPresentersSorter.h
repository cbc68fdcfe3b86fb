#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/Vector.h"

#include <vector>

namespace Morvane::Engine {
class SortedPart;
}

namespace Morvane::Match3 {

/// Decides which cells are drawn over which, for each layer on its own.
class GridPresentersSorter final : public Core::BaseBehaviour {
public:
    struct GridSortingOptions {
        static void Describe(Engine::TypeBuilder<GridSortingOptions>& type);

        int SortingLayer = 0;
        bool IsLeftToRight = true; ///< what is further right covers
        bool IsTopToBottom = true; ///< what is further down covers
        int OrderFactor = 100; ///< orders for each cell to use
    };

    static void Describe(Engine::TypeBuilder<GridPresentersSorter>& type);

    /// Leaves what is on a layer without options as it is.
    void UpdateSorting(Engine::SortedPart& part, Engine::Vector2Int gridPosition) const;

private:
    std::vector<GridSortingOptions> _options;
};

}
