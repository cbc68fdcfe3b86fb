#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/presentation/sound/AudioMixerExposedParameter.h"
#include "core/presentation/sound/AudioSystemGroup.h"
#include "core/state/ISynchronizable.h"
#include "engine/sound/AudioSource.h"

#include <vector>

namespace Morvane::Core {

class SaveGroup;

/// Knows every sound that plays, keeps each group of sounds within its limit, and saves how loud the player wants them.
class AudioSystem final : public BaseBehaviour, public IInjectable, public IInitable, public ISynchronizable {
public:
    static void Describe(Engine::TypeBuilder<AudioSystem>& type);

    void Play(Engine::AudioSource& source);
    void Stop(Engine::AudioSource& source);

private:
    struct Playing {
        Engine::Ref<Engine::AudioSource> Source;
        Engine::Ref<AudioSystemGroup> Group;
    };

    void InjectDependencies(DependencyContainer& container) override;
    void Init() override;
    void Sync(State& state) override;
    void OnUpdate() override;

    void Remove(size_t index);
    Engine::Ref<AudioSystemGroup> FindGroup(const Engine::AudioSource& source) const;
    void UpdateGroup(const AudioSystemGroup& group);
    void Blend(const AudioSystemGroup& changed) const;

    std::vector<Engine::AssetRef<AudioMixerExposedParameter>> _savedParameters;
    std::vector<Engine::Ref<AudioSystemGroup>> _groups;
    Engine::AssetRef<Engine::MixerSnapshot> _defaultSnapshot; ///< while no group changes the mix
    float _defaultTransitionDuration = 0;

    Engine::Ref<SaveGroup> _settingsSaveGroup;
    std::vector<Playing> _playing; ///< in the order in which they began
};

}
