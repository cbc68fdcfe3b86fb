#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/presentation/sound/AudioMixerExposedParameter.h"

namespace Morvane::Core {

/// Lets the toggle beside it mute a part of the sounds.
class AudioMuteToggle final : public BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<AudioMuteToggle>& type);

private:
    void OnEnabled() override;

    void OnToggled(bool isOn) { _parameter->SetNormalizedValue(isOn == _isInvertedToggle ? 1 : 0); }

    Engine::AssetRef<AudioMixerExposedParameter> _parameter;
    bool _isInvertedToggle = false; ///< "on" means that it is heard
};

}
