#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "match3/levels/requirements/Requirement.h"

namespace Morvane::Core {
class AudioSourceProviderController;
class AudioSystemPlayer;
}
namespace Morvane::Engine {
class AudioSource;
}

namespace Morvane::Match3 {

class LevelCompletionSystem;
class LevelFailureSystem;
class LimitationsSystem;
class MovesRequirementInstance;

/// Plays single sounds for everything on the board, and ends the music with the level, and with it what is heard from
/// around.
class Match3Sounds final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<Match3Sounds>& type);

    void Play(const Engine::Ref<Engine::AudioSource>& source);
    /// After the present music has faded out.
    void PlayMusic(const Engine::Ref<Engine::AudioSource>& source);
    /// That of the level again.
    void PlayMusic();
    void StopMusic();

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnabled() override;
    void OnDisabled() override;

    void OnMovesChanged(Requirement::ModificationType type);

    Engine::Ref<Core::AudioSystemPlayer> _soundsAudioSystemPlayer;
    Engine::Ref<Core::AudioSystemPlayer> _ambientAudioSystemPlayer; ///< may be none

    Engine::Ref<Core::AudioSourceProviderController> _music; ///< goes on from scene to scene
    Engine::Ref<LevelCompletionSystem> _levelCompletionSystem;
    Engine::Ref<LevelFailureSystem> _levelFailureSystem;
    Engine::Ref<LimitationsSystem> _limitationsSystem;
    std::shared_ptr<MovesRequirementInstance> _movesRequirement; ///< none in a level that its moves don't bound
};

}
