#pragma once

#include "engine/Component.h"
#include "engine/Vector.h"
#include "engine/ui/ILayoutElement.h"

namespace Morvane::Engine {

/// Overrules the room that its object asks for in a layout. Values below 0 are left to the others on the object.
class LayoutElement final : public Component, public ILayoutElement {
public:
    static void Describe(TypeBuilder<LayoutElement>& type);

    /// What all elements of an object ask for together; never below 0.
    static LayoutSize Measure(const SceneObject& object, Axis axis);

    /// The object stays where it is, and takes no room.
    bool IsIgnoringLayout = false;
    int Priority = 1;
    Vector2 Minimum { -1, -1 };
    Vector2 Preferred { -1, -1 };
    Vector2 Flexible { -1, -1 };

    LayoutSize GetLayoutSize(Axis axis) const override;
    int GetLayoutPriority() const override { return Priority; }
};

}
