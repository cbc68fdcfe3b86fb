/*
 * Sets the toggle from the mixer parameter on enabling, then lets later changes of the toggle
 * write 0 or 1 back.
 */
#include "core/blocks/sound/AudioMuteToggle.h"

#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"
#include "engine/ui/Toggle.h"

namespace Morvane::Core {

REGISTER_TYPE(AudioMuteToggle);

void AudioMuteToggle::Describe(Engine::TypeBuilder<AudioMuteToggle>& type)
{
    type.Field("_parameter", &AudioMuteToggle::_parameter)
        .Field("_isInvertedToggle", &AudioMuteToggle::_isInvertedToggle);
}

void AudioMuteToggle::OnEnabled()
{
    const auto toggle = GetObject().Get<Engine::Toggle>();
    const bool isHeard = _parameter->GetNormalizedValue() > 0;
    // A heard sound without inversion compares true with false and gives off, so on means muted.
    toggle->SetOnSilently(isHeard == _isInvertedToggle);
    toggle->Changed.Add(WhileEnabled(this), &AudioMuteToggle::OnToggled);
}

}
