/*
 * Describes the settings of a group of sounds to the type system, so that content can set its
 * mixer group, its limit and its snapshot; AudioSystem applies them.
 */
#include "core/presentation/sound/AudioSystemGroup.h"

#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"

namespace Morvane::Core {

REGISTER_TYPE(AudioSystemGroup);

void AudioSystemGroup::Describe(Engine::TypeBuilder<AudioSystemGroup>& type)
{
    type.Field("_targetAudioGroup", &AudioSystemGroup::_targetAudioGroup)
        .Field("_maxAvailableSources", &AudioSystemGroup::_maxAvailableSources)
        .Field("_snapshot", &AudioSystemGroup::_snapshot)
        .Field("_weight", &AudioSystemGroup::_weight)
        .Field("_transitionDuration", &AudioSystemGroup::_transitionDuration);
}

}
