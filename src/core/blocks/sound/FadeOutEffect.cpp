/*
 * Fades a sound by a curve after a stop, timed by the clock, or near its own end, timed by its
 * position. PerformStop takes a hold, which PerformUpdate releases once the fade is over.
 */
#include "core/blocks/sound/FadeOutEffect.h"

#include "engine/Clock.h"
#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"

#include <algorithm>

namespace Morvane::Core {

REGISTER_TYPE(FadeOutEffect);

void FadeOutEffect::Describe(Engine::TypeBuilder<FadeOutEffect>& type)
{
    type.Field("_duration", &FadeOutEffect::_duration).Field("_curve", &FadeOutEffect::_curve);
}

void FadeOutEffect::PerformStart(Engine::AudioSource& source)
{
    _startVolume = source.GetVolume();
    _stopping = {};
}

void FadeOutEffect::PerformStop(Engine::AudioSource& source, const Hold& end)
{
    _startVolume = source.GetVolume(); // it may just be fading in
    _stopping = end.Lock();
    _stoppingTime = Engine::Clock::GetTime();
}

void FadeOutEffect::PerformUpdate(Engine::AudioSource& source)
{
    if (_stopping) {
        const auto passed = float(Engine::Clock::GetTime() - _stoppingTime);
        Fade(source, passed);
        // With a duration of 0, Fade changes nothing and the hold is released at the first update.
        if (passed >= _duration)
            std::exchange(_stopping, {}).Release();
    } else if (!source.IsLooping())
        Fade(source, source.GetTime() - (source.GetClip()->GetLength() - _duration));
}

void FadeOutEffect::Fade(Engine::AudioSource& source, float passedSeconds) const
{
    // For a 10 second clip and a duration of 2, second 6 passes -2 and changes nothing, while
    // second 9 passes 1 and evaluates the curve at 0.5.
    if (_duration > 0 && passedSeconds >= 0)
        source.SetVolume(_startVolume * _curve.Evaluate(std::min(1.f, passedSeconds / _duration)));
}

}
