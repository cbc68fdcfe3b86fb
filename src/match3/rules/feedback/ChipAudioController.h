#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/Asset.h"

#include <string>

namespace Morvane::Core {
class AudioSystemPlayer;
}

namespace Morvane::Match3 {

class ChipAudioSettings;

/// Sounds the events of its chip's clips. What is still heard when the view goes is played to its end.
class ChipAudioController final : public Core::BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<ChipAudioController>& type);

    void PlaySound(const std::string& eventName);

private:
    void OnWake() override;
    void OnEnabled() override;
    void OnDisabled() override;

    Engine::Ref<Core::AudioSystemPlayer> _player; ///< on an object of its own below the view
    Engine::AssetRef<ChipAudioSettings> _settings;
};

}
