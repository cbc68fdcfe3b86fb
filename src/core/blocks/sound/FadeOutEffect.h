#pragma once

#include "core/presentation/sound/BaseAudioEffect.h"
#include "engine/Curve.h"

namespace Morvane::Core {

/// Lets a sound end softly: when it is stopped, and before its own end unless it loops.
class FadeOutEffect final : public BaseAudioEffect {
public:
    static void Describe(Engine::TypeBuilder<FadeOutEffect>& type);

    void PerformStart(Engine::AudioSource& source) override;
    void PerformUpdate(Engine::AudioSource& source) override;
    void PerformStop(Engine::AudioSource& source, const Hold& end) override;

private:
    /// A part of it has passed; nothing happens before it begins.
    void Fade(Engine::AudioSource& source, float passedSeconds) const;

    float _duration = 0;
    Engine::Curve _curve { { { .Time = 0, .Value = 1 }, { .Time = 1, .Value = 0 } } };

    float _startVolume = 1;
    Hold _stopping; ///< empty unless the sound was stopped
    double _stoppingTime = 0;
};

}
