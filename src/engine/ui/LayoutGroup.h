#pragma once

#include "engine/graphics/Margins.h"
#include "engine/graphics/TextLayout.h"
#include "engine/ui/LayoutController.h"

#include <vector>

namespace Morvane::Engine {

class RectTransform;

/// Places the rectangles below its own. They hang by its upper left corner then.
class LayoutGroup : public LayoutController, public ILayoutElement {
public:
    static void Describe(TypeBuilder<LayoutGroup>& type);

    const Margins& GetPadding() const { return _padding; }
    void SetPadding(const Margins& padding) { _padding = padding; }

protected:
    /// Active ones that don't ignore the layout, in sibling order.
    std::vector<RectTransform*> GetChildren() const;
    /// Its own length without the padding.
    float GetRoom(Axis axis) const;
    /// How much of the room that is left over lies before the children: 0, a half or 1.
    float GetAlignment(Axis axis) const;
    float GetPadding(Axis axis) const { return axis == Axis::Horizontal ? _padding.Left : _padding.Top; }
    float GetPaddingSum(Axis axis) const;
    /// The place counts from the left or the top, without the padding.
    void Place(RectTransform& child, Axis axis, float place, float length) const;

private:
    Margins _padding;
    TextAlignment _horizontal = TextAlignment::Center;
    TextVerticalAlignment _vertical = TextVerticalAlignment::Middle;
};

}
