/*
 * Looks up the AudioSource on its own object at each request and keeps no reference to it.
 */
#include "core/blocks/sound/SingleAudioSourceProvider.h"

#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Core {

REGISTER_TYPE(SingleAudioSourceProvider);

Engine::Ref<Engine::AudioSource> SingleAudioSourceProvider::GetAudioSource()
{
    return GetObject().Get<Engine::AudioSource>();
}

}
