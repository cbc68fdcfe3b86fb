#pragma once

#include "engine/Event.h"

namespace Morvane::Core {

/// Says whether something on the screen belongs there now.
class IActivityCondition {
public:
    virtual ~IActivityCondition() = default;
    virtual bool ShouldBeActive() const = 0;
    /// Whatever the answer depends on has changed.
    void CheckCondition() { ShouldBeActiveChanged.Raise(); }

    /// The answer may be another one now.
    Engine::Event<> ShouldBeActiveChanged;
};

}
