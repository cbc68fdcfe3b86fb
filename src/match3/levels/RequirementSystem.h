#pragma once

#include "core/app/BaseBehaviour.h"
#include "match3/levels/IZoneGoals.h"

namespace Morvane::Match3 {

/// The goals of the level. Levels have none yet: each is played for its own sake, and no zone waits for a goal.
class RequirementSystem final : public Core::BaseBehaviour, public IZoneGoals {
public:
    bool HasTargetsIn(Engine::RectInt) override { return true; }
};

}
