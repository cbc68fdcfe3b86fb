/*
 * Reads and writes one named parameter of a mixer, as an absolute value or as a share of its
 * range. The value lives in the mixer and not here. Both setters end in SetAbsoluteValue, which
 * clamps the value and raises ValueChanged.
 */
#include "core/presentation/sound/AudioMixerExposedParameter.h"

#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"

#include <algorithm>

namespace Morvane::Core {

REGISTER_TYPE(AudioMixerExposedParameter);

void AudioMixerExposedParameter::Describe(Engine::TypeBuilder<AudioMixerExposedParameter>& type)
{
    type.Field("_audioMixer", &AudioMixerExposedParameter::_audioMixer)
        .Field("_exposedParameterName", &AudioMixerExposedParameter::_exposedParameterName)
        .Field("_minAbsoluteValue", &AudioMixerExposedParameter::_minAbsoluteValue)
        .Field("_maxAbsoluteValue", &AudioMixerExposedParameter::_maxAbsoluteValue);
}

void AudioMixerExposedParameter::OnLoaded()
{
    // std::clamp needs the lower limit first, so limits that content gives in reverse are swapped.
    if (_minAbsoluteValue > _maxAbsoluteValue)
        std::swap(_minAbsoluteValue, _maxAbsoluteValue);
}

float AudioMixerExposedParameter::GetAbsoluteValue() const
{
    // A parameter that the mixer doesn't find reads as 0.
    return _audioMixer->Find(_exposedParameterName).value_or(0);
}

void AudioMixerExposedParameter::SetAbsoluteValue(float value)
{
    // Tiny changes are dropped without an event: from 0.5 to 0.5004 nothing is set.
    if (std::abs(GetAbsoluteValue() - value) < 0.001f)
        return;
    _audioMixer->Set(_exposedParameterName, std::clamp(value, _minAbsoluteValue, _maxAbsoluteValue));
    ValueChanged.Raise();
}

float AudioMixerExposedParameter::GetNormalizedValue() const
{
    const float range = _maxAbsoluteValue - _minAbsoluteValue;
    // With a range from -80 to 0, a value of -20 gives 60 / 80 = 0.75. An empty range gives 0
    // instead of a division by zero.
    return range > 0 ? (GetAbsoluteValue() - _minAbsoluteValue) / range : 0;
}

void AudioMixerExposedParameter::SetNormalizedValue(float value)
{
    SetAbsoluteValue(std::lerp(_minAbsoluteValue, _maxAbsoluteValue, std::clamp(value, 0.f, 1.f)));
}

}
