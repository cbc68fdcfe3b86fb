#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/Event.h"
#include "engine/Vector.h"

namespace Morvane::Core {

/// Tells when the layout has moved or resized the rectangle beside it, and once when it has its first place.
class LayoutTweeningNotifier final : public BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<LayoutTweeningNotifier>& type);

    /// Its place among its neighbours, or its size.
    Engine::Event<> RectangleChanged;
    /// Its place in its parent.
    Engine::Event<> LocalPositionChanged;
    /// Its place in the world.
    Engine::Event<> PositionChanged;

    /// Looks now. With force all events are raised in any case.
    void ForceUpdate(bool force);

private:
    void OnEnabled() override;
    void OnLaidOut() { ForceUpdate(std::exchange(_isNew, false)); }

    float _epsilon = 0.01f; ///< the smallest change that counts

    bool _isNew = true;
    Engine::Vector2 _oldAnchoredPosition;
    Engine::Vector2 _oldSize;
    Engine::Vector2 _oldLocalPosition;
    Engine::Vector2 _oldPosition;
};

}
