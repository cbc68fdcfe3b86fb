/*
 * Hands out the sounds of its child providers in order. GetAudioSource moves _currentIndex on,
 * while ElementAt leaves the turn as it is.
 */
#include "core/blocks/sound/AudioSourceListProvider.h"

#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"

namespace Morvane::Core {

REGISTER_TYPE(AudioSourceListProvider);

void AudioSourceListProvider::Describe(Engine::TypeBuilder<AudioSourceListProvider>& type)
{
    type.Field("_children", &AudioSourceListProvider::_children);
}

Engine::Ref<Engine::AudioSource> AudioSourceListProvider::GetAudioSource()
{
    if (_children.empty())
        throw Engine::ArgumentOutOfRangeError("The list has no sounds", "index");
    const auto source = _children[_currentIndex]->GetAudioSource();
    // Three children give the indices 0, 1, 2, 0. The check for an empty list above also keeps
    // this from a division by zero.
    _currentIndex = (_currentIndex + 1) % _children.size();
    return source;
}

Engine::Ref<Engine::AudioSource> AudioSourceListProvider::ElementAt(int index)
{
    if (index < 0)
        throw Engine::ArgumentOutOfRangeError("The index is outside the list", "index");
    return index < GetCount() ? _children[size_t(index)]->GetAudioSource() : nullptr;
}

}
