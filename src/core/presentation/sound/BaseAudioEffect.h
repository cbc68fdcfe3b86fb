#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/invocation/DeferredInvocation.h"
#include "engine/sound/AudioSource.h"

namespace Morvane::Core {

/// Stands beside a sound's template and shapes the sound while a player plays it.
class BaseAudioEffect : public BaseBehaviour {
public:
    virtual void PerformStart(Engine::AudioSource& source) = 0;
    /// Each frame while the sound plays.
    virtual void PerformUpdate(Engine::AudioSource& source) = 0;
    /// The sound goes on until everybody has let go of its end.
    virtual void PerformStop(Engine::AudioSource& source, const Hold& end) = 0;
};

}
