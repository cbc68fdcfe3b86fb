/*
 * Declares a provider that keeps sounds and their weights together in one list.
 */
#pragma once

#include "core/presentation/sound/AudioSourceProvider.h"
#include "core/util/KeyValueList.h"

namespace Morvane::Core {

/// Gives each of its sounds as often as its weight says.
class RandomAudioSourceProvider final : public AudioSourceProvider {
public:
    static void Describe(Engine::TypeBuilder<RandomAudioSourceProvider>& type);

    int GetCount() const override { return int(_items.GetCount()); }
    Engine::Ref<Engine::AudioSource> GetAudioSource() override;
    Engine::Ref<Engine::AudioSource> ElementAt(int index) override;

private:
    // The sound is the key and its weight the value: weights of 3 and 1 favour the first three to
    // one.
    KeyValueList<Engine::Ref<Engine::AudioSource>, int> _items;
};

}
