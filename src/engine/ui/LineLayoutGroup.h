#pragma once

#include "engine/ui/LayoutGroup.h"

#include <span>

namespace Morvane::Engine {

/// In a row from the left, or in a column from the top.
class LineLayoutGroup : public LayoutGroup {
public:
    enum class Sizing {
        Own = 0, ///< children keep the size they have
        Asked = 1, ///< they get what they ask for
        Stretched = 2, ///< and share what is left over
    };

    static void Describe(TypeBuilder<LineLayoutGroup>& type);

    void Arrange(Axis axis) override;
    LayoutSize GetLayoutSize(Axis axis) const override;

protected:
    explicit LineLayoutGroup(Axis direction)
        : _direction(direction)
    {
    }

private:
    struct Child {
        RectTransform* Rectangle;
        LayoutSize Size;
    };

    LayoutSize Measure(const RectTransform& child, Axis axis) const;
    std::vector<Child> MeasureChildren(Axis axis) const;
    /// Without padding and spacing.
    LayoutSize Sum(std::span<const Child> children, Axis axis) const;
    /// Padding and spacing.
    float GetExtra(size_t children, Axis axis) const;
    Sizing GetSizing(Axis axis) const { return axis == Axis::Horizontal ? _width : _height; }
    void ArrangeAlong(Axis axis) const;
    void ArrangeAcross(Axis axis) const;

    const Axis _direction;
    float _spacing = 0;
    Sizing _width = Sizing::Own;
    Sizing _height = Sizing::Own;
};

class HorizontalLayoutGroup final : public LineLayoutGroup {
public:
    HorizontalLayoutGroup()
        : LineLayoutGroup(Axis::Horizontal)
    {
    }
};

class VerticalLayoutGroup final : public LineLayoutGroup {
public:
    VerticalLayoutGroup()
        : LineLayoutGroup(Axis::Vertical)
    {
    }
};

}
