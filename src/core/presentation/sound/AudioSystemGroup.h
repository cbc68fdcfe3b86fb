#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/sound/MixerGroup.h"

namespace Morvane::Core {

/// What holds for all sounds of one mixer group: how many are heard at once, and how they change the mix.
class AudioSystemGroup final : public BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<AudioSystemGroup>& type);

    const Engine::AssetRef<Engine::MixerGroup>& GetTargetAudioGroup() const { return _targetAudioGroup; }
    /// Of its sounds in the order in which they began, the first is number 0.
    bool IsAudible(int number) const { return _maxAvailableSources < 1 || number < _maxAvailableSources; }

    /// In force while any of its sounds plays; none leaves the mix alone.
    const Engine::AssetRef<Engine::MixerSnapshot>& GetSnapshot() const { return _snapshot; }
    float GetWeight() const { return _weight; }
    float GetTransitionDuration() const { return _transitionDuration; }

private:
    Engine::AssetRef<Engine::MixerGroup> _targetAudioGroup;
    int _maxAvailableSources = 0;
    Engine::AssetRef<Engine::MixerSnapshot> _snapshot;
    float _weight = 1; ///< of the snapshot, for each sound that plays
    float _transitionDuration = 0;
};

}
