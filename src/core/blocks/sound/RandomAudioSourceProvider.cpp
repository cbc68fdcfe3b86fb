/*
 * Draws a sound from a list of sounds and weights; ElementAt reads the same list by position,
 * without chance.
 */
#include "core/blocks/sound/RandomAudioSourceProvider.h"

#include "core/util/RandomUtils.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Core {

REGISTER_TYPE(RandomAudioSourceProvider);

void RandomAudioSourceProvider::Describe(Engine::TypeBuilder<RandomAudioSourceProvider>& type)
{
    type.Field("_items", &RandomAudioSourceProvider::_items);
}

Engine::Ref<Engine::AudioSource> RandomAudioSourceProvider::GetAudioSource()
{
    return RandomUtils::RandomElement(_items);
}

Engine::Ref<Engine::AudioSource> RandomAudioSourceProvider::ElementAt(int index)
{
    // An index at or past the count gives null.
    return index < GetCount() ? _items.GetAt(size_t(index)).first : nullptr;
}

}
