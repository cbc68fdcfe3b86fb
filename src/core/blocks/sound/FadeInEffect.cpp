/*
 * Scales a sound's volume by a curve over its first _duration seconds. PerformStart records the
 * full volume, and PerformUpdate goes by the sound's own time.
 */
#include "core/blocks/sound/FadeInEffect.h"

#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"

#include <algorithm>

namespace Morvane::Core {

REGISTER_TYPE(FadeInEffect);

void FadeInEffect::Describe(Engine::TypeBuilder<FadeInEffect>& type)
{
    type.Field("_duration", &FadeInEffect::_duration).Field("_curve", &FadeInEffect::_curve);
}

void FadeInEffect::PerformStart(Engine::AudioSource& source)
{
    _startVolume = source.GetVolume();
    _isRising = _duration > 0;
}

void FadeInEffect::PerformUpdate(Engine::AudioSource& source)
{
    if (!_isRising)
        return;
    // With a duration of 2, a time of 0.5 gives 0.25.
    const float part = std::min(1.f, source.GetTime() / _duration);
    source.SetVolume(_startVolume * _curve.Evaluate(part));
    _isRising = part < 1;
}

}
