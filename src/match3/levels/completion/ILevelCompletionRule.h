#pragma once

#include "engine/Event.h"
#include "match3/levels/completion/LevelCompletionState.h"

namespace Morvane::Match3 {

/// Decides when the level is won or lost.
class ILevelCompletionRule {
public:
    virtual ~ILevelCompletionRule() = default;

    Engine::Event<LevelCompletionState> LevelCompletionStateChanged;
    virtual LevelCompletionState GetState() const = 0;
    /// Nothing that counts for a goal is still on its way.
    virtual bool IsStable() const = 0;
    /// The state stays as it is from now on, and nothing new counts for the goals.
    virtual void Deactivate() = 0;
};

}
