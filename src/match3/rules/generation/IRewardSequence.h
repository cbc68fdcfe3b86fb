#pragma once

#include "engine/Event.h"

namespace Morvane::Match3 {

/// What follows on the board once the level is won.
class IRewardSequence {
public:
    virtual ~IRewardSequence() = default;

    virtual bool IsSequencePlaying() const = 0;
    Engine::Event<> Performing;
};

}
