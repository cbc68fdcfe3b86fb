#pragma once

#include "core/util/KeyValueList.h"
#include "engine/Asset.h"

namespace Morvane::Core {
class AudioSourceProvider;
}
namespace Morvane::Engine {
class AudioSource;
template <class T>
class TypeBuilder;
}

namespace Morvane::Match3 {

/// What is heard at the events of a chip's clips.
class ChipAudioSettings final : public Engine::Asset {
public:
    static void Describe(Engine::TypeBuilder<ChipAudioSettings>& type);

    /// None when neither this table nor those behind it have a sound for the event.
    Engine::Ref<Engine::AudioSource> GetAudioSource(const std::string& eventName) const;

private:
    Core::KeyValueList<std::string, Engine::Ref<Core::AudioSourceProvider>> _audioEvents;
    Engine::AssetRef<ChipAudioSettings> _fallbackSettings;
};

}
