#pragma once

#include "engine/Event.h"

namespace Morvane::Core {

/// Something in a popup that must come to an end before the popup may go: a flight of coins, an animation.
class IPopupDestabilizer {
public:
    virtual ~IPopupDestabilizer() = default;
    virtual bool IsStable() const = 0;

    Engine::Event<> Destabilized;
    Engine::Event<> Stabilized;
};

}
