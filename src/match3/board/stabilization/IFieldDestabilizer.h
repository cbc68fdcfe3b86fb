#pragma once

#include "engine/Event.h"

#include <string>

namespace Morvane::Match3 {

/// Something that can keep the board from settling: a busy cell, a moving chip, a running system.
class IFieldDestabilizer {
public:
    virtual ~IFieldDestabilizer() = default;

    /// Agrees with the event raised last.
    virtual bool IsStable() const = 0;
    virtual std::string GetDebugStateDescription() const { return {}; }

    /// Raised when it begins to hold the board, and when it stops.
    Engine::Event<> Destabilized;
    Engine::Event<> Stabilized;
};

}
