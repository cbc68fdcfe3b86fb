#pragma once

#include "engine/SceneObject.h"
#include "engine/World.h"
#include "engine/ui/PointerEvent.h"

#include <map>
#include <span>

namespace Morvane::Engine {

/// Brings pointers to the widgets that they meet. Whoever reads the pointers says what they hit, the foremost first.
class WidgetSystem final : public FrameSystem {
public:
    using Hits = std::span<const Ref<SceneObject>>;

    void Press(int pointer, Vector2 position, Hits hits);
    void Move(int pointer, Vector2 position, Hits hits);
    void Release(int pointer, Vector2 position, Hits hits);
    /// The pointer belongs to somebody else from now on: no click follows.
    void Cancel(int pointer);
    void Scroll(Vector2 steps, Hits hits) const;
    /// Without a pointer, if the widget is the one that is hit.
    void Click(const Ref<IPointerTarget>& widget, Vector2 position, Hits hits) const;

    /// Stage units that a pointer moves before it drags.
    static constexpr float DragDistance = 16;

private:
    struct Held {
        PointerEvent Last;
        Ref<IPointerTarget> Pressed;
        Ref<IDragTarget> Draggable;
        bool IsInside = true;
        bool IsDragging = false;
    };

    template <class Target>
    static Ref<Target> Find(Hits hits);
    static void End(const Held& held);

    std::map<int, Held> _held;
};

}
