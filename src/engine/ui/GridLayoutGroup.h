#pragma once

#include "engine/ui/LayoutGroup.h"

namespace Morvane::Engine {

/// In rows from the top, all of one size.
class GridLayoutGroup final : public LayoutGroup {
public:
    static void Describe(TypeBuilder<GridLayoutGroup>& type);

    void Arrange(Axis axis) override;
    LayoutSize GetLayoutSize(Axis axis) const override;

private:
    int CountColumns(int children) const;

    Vector2 _cellSize { 100, 100 };
    Vector2 _spacing;
    int _columns = 0; ///< 0 for as many as there is room for
};

}
