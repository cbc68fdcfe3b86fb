#pragma once

#include "core/app/BaseScriptableObject.h"
#include "engine/Event.h"
#include "engine/sound/MixerParameters.h"

namespace Morvane::Core {

/// A value of the mix that the player sets, e.g. how loud the music is.
class AudioMixerExposedParameter final : public BaseScriptableObject {
public:
    static void Describe(Engine::TypeBuilder<AudioMixerExposedParameter>& type);

    Engine::Event<> ValueChanged;

    /// Also its name in the save.
    const std::string& GetExposedParameterName() const { return _exposedParameterName; }

    float GetAbsoluteValue() const;
    void SetAbsoluteValue(float value);
    /// From 0 to 1 within its range.
    float GetNormalizedValue() const;
    void SetNormalizedValue(float value);

private:
    void OnLoaded() override;

    Engine::AssetRef<Engine::MixerParameters> _audioMixer;
    std::string _exposedParameterName;
    float _minAbsoluteValue = 0;
    float _maxAbsoluteValue = 1;
};

}
