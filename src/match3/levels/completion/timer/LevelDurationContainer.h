#pragma once

#include "core/app/BaseBehaviour.h"

namespace Morvane::Match3 {

/// How long a level against the clock lasts.
class LevelDurationContainer final : public Core::BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<LevelDurationContainer>& type);

    /// In whole seconds.
    int GetCurrentLevelDuration() const { return _duration; }
    /// Counts for levels whose timer is not initialised yet.
    void SetLevelDuration(int seconds) { _duration = seconds; }

private:
    int _duration = 150;
};

}
