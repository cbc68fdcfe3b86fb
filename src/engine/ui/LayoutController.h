#pragma once

#include "engine/Component.h"
#include "engine/ui/ILayoutElement.h"

namespace Morvane::Engine {

/// Sets rectangles by what is in them. Those further up come first; widths are settled before heights.
class LayoutController : public Component {
public:
    virtual void Arrange(Axis axis) = 0;
    /// Whoever sets its own rectangle comes before others on the same object.
    virtual bool ArrangesItself() const { return false; }

private:
    void OnEnabled() final;
    void OnDisabled() final;
    void OnParentChanged() final;
};

}
