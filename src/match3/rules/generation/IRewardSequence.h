#pragma once

#include "engine/Event.h"
#include "engine/Routine.h"

namespace Morvane::Match3 {

/// What follows on the board once the level is won.
class IRewardSequence {
public:
    virtual ~IRewardSequence() = default;

    /// Pays, before anything is shown.
    virtual void OnLevelSucceeded() = 0;
    /// Shows it, once the board has settled.
    virtual Engine::Routine Perform() = 0;
    virtual bool IsSequencePlaying() const = 0;
    Engine::Event<> Performing;
};

}
