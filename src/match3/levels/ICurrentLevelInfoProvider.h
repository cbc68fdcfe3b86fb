#pragma once

#include "engine/Event.h"
#include "match3/levels/CurrentLevelInfo.h"
#include "match3/levels/LevelReference.h"

namespace Morvane::Match3 {

/// The level that is being played, or that comes next.
class ICurrentLevelInfoProvider {
public:
    virtual ~ICurrentLevelInfoProvider() = default;

    /// None while no level is loaded.
    virtual Engine::Ref<const CurrentLevelInfo> GetCurrentLevelInfo() const = 0;
    /// The one that was last asked for; it may be loading still, or gone again.
    virtual const LevelReference& GetCurrentLevelReference() const = 0;

    /// Another level is loaded.
    Engine::Event<> CurrentLevelInfoChanged;
};

}
