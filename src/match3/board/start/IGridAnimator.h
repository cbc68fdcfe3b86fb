#pragma once

#include "engine/Event.h"
#include "engine/Routine.h"

namespace Morvane::Match3 {

/// Lets the board appear.
class IGridAnimator {
public:
    virtual ~IGridAnimator() = default;

    /// Prepares the views; until then nothing may be seen.
    virtual Engine::Routine InitGrid() = 0;
    virtual void PlayShow() = 0;
    virtual bool IsAnimating() const = 0;
    /// Until it has appeared, and after it has gone.
    virtual bool IsHidden() const = 0;

    /// The board stands there, each time that it has appeared.
    Engine::Event<> Shown;
};

}
