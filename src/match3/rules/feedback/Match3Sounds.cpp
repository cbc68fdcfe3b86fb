/*
 * Gives the board one place to play single sounds and ties the music to the course of the level.
 * OnEnabled subscribes StopMusic to the failing, success and failure of the level, so it may run
 * more than once for one ending. If the moves are refilled after that, OnMovesChanged starts the
 * music again. The ambient player follows the music in StopMusic and in PlayMusic without a
 * source, but not when a particular source is played.
 */
#include "match3/rules/feedback/Match3Sounds.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/sound/AudioSourceProviderController.h"
#include "core/presentation/sound/AudioSystemPlayer.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"
#include "match3/levels/completion/LevelCompletionSystem.h"
#include "match3/levels/completion/failure/LevelFailureSystem.h"
#include "match3/levels/requirements/LimitationsSystem.h"
#include "match3/levels/requirements/MovesRequirementInstance.h"

namespace Morvane::Match3 {

REGISTER_TYPE(Match3Sounds);

void Match3Sounds::Describe(Engine::TypeBuilder<Match3Sounds>& type)
{
    type.Field("_soundsAudioSystemPlayer", &Match3Sounds::_soundsAudioSystemPlayer)
        .Field("_ambientAudioSystemPlayer", &Match3Sounds::_ambientAudioSystemPlayer);
}

void Match3Sounds::InjectDependencies(Core::DependencyContainer& container)
{
    _music = container.Resolve<Core::AudioSourceProviderController>("BackgroundMusicPlayer");
    container.Resolve(_levelCompletionSystem, _levelFailureSystem, _limitationsSystem);
}

void Match3Sounds::OnEnabled()
{
    _levelCompletionSystem->AddLevelFailingEventHandler(
        { WhileEnabled(this), &Match3Sounds::StopMusic }, LevelFailingEventReceivingOrder::LevelFailureHandler);
    _levelFailureSystem->LevelSucceeded.Add(WhileEnabled(this), &Match3Sounds::StopMusic);
    _levelFailureSystem->LevelFailed.Add(WhileEnabled(this), &Match3Sounds::StopMusic);
    // The assignment sits in the condition, so the member ends up with the first moves
    // requirement, or null when the last cast fails.
    for (const auto& limitation : _limitationsSystem->GetLimitations())
        if ((_movesRequirement = std::dynamic_pointer_cast<MovesRequirementInstance>(limitation)))
            break;
    if (_movesRequirement)
        _movesRequirement->Changed.Add(WhileEnabled(this), &Match3Sounds::OnMovesChanged);
}

// Lets go of the requirement, and also prepares the next OnEnabled: with an empty list of
// limitations its loop assigns nothing, and a requirement kept from before would be subscribed to
// again.
void Match3Sounds::OnDisabled() { _movesRequirement = nullptr; }

void Match3Sounds::OnMovesChanged(Requirement::ModificationType type)
{
    if (type == Requirement::ModificationType::Refilled)
        PlayMusic();
}

void Match3Sounds::Play(const Engine::Ref<Engine::AudioSource>& source)
{
    if (source)
        _soundsAudioSystemPlayer->Play(source);
}

void Match3Sounds::PlayMusic(const Engine::Ref<Engine::AudioSource>& source)
{
    // Must come before Stop: without a source the present music simply goes on.
    if (!source)
        return;
    _music->Stop();
    // The player is looked up on the object of the music controller, so both have to sit together.
    _music->GetObject().Get<Core::AudioSystemPlayer>()->Play(source);
}

void Match3Sounds::PlayMusic()
{
    _music->Play();
    if (_ambientAudioSystemPlayer)
        _ambientAudioSystemPlayer->Play();
}

void Match3Sounds::StopMusic()
{
    _music->Stop();
    if (_ambientAudioSystemPlayer)
        _ambientAudioSystemPlayer->Stop();
}

}
