#pragma once

#include "core/presentation/sound/BaseAudioEffect.h"
#include "engine/Curve.h"

namespace Morvane::Core {

/// Lets a sound begin softly.
class FadeInEffect final : public BaseAudioEffect {
public:
    static void Describe(Engine::TypeBuilder<FadeInEffect>& type);

    void PerformStart(Engine::AudioSource& source) override;
    void PerformUpdate(Engine::AudioSource& source) override;
    void PerformStop(Engine::AudioSource&, const Hold&) override { }

private:
    float _duration = 0;
    Engine::Curve _curve { { { .Time = 0, .Value = 0 }, { .Time = 1, .Value = 1 } } };

    float _startVolume = 1;
    bool _isRising = false; ///< a loop rises in its first round only
};

}
