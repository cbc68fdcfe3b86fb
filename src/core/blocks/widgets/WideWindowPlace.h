#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/presentation/widgets/RectTransformData.h"

#include <optional>

namespace Morvane::Core {

/// Moves its rectangle to another place while the window has much room on both sides of the game's screen.
class WideWindowPlace final : public BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<WideWindowPlace>& type);

private:
    void OnEnabled() override { Place(); }
    void OnLateUpdate() override;
    void Place();

    // As in its RectTransform, but never beyond the window's edge, and never wider than the room between what stands
    // at both sides. Without a size it stays as large as it is.
    Engine::Vector2 _position;
    Engine::Vector2 _size;
    float _rotation = 0;
    float _growth = 1; ///< of its scale

    std::optional<RectTransformData> _usual; ///< while it is elsewhere
    uint32_t _displayVersion = 0;
};

}
