#pragma once

#include "engine/Component.h"

namespace Morvane::Engine {

/// What the drawing order is made of: renderers, and components that act on all renderers below them.
class DrawPart : public Component {
public:
    enum class Kind { Renderer, SortingGroup, Canvas, CanvasGroup, Mask };

    virtual Kind GetKind() const = 0;

    /// Grows whenever the drawing order may have changed.
    static uint32_t GetOrderVersion() { return _orderVersion; }

protected:
    static void MarkOrderChanged() { ++_orderVersion; }

    void OnEnabled() override { MarkOrderChanged(); }
    void OnDisabled() override { MarkOrderChanged(); }

private:
    static inline uint32_t _orderVersion = 0;
};

}
