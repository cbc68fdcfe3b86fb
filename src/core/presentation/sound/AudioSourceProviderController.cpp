/*
 * Takes a source from the provider, starts it on the AudioSystemPlayer of the same object, and
 * lets that player's Stopped event fetch the next one. The chain goes on only while the player
 * still names the source that was started here last. Enabling and disabling are passed on to the
 * player.
 */
#include "core/presentation/sound/AudioSourceProviderController.h"

#include "core/presentation/sound/AudioSystemPlayer.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"

namespace Morvane::Core {

REGISTER_TYPE(AudioSourceProviderController);

void AudioSourceProviderController::Describe(Engine::TypeBuilder<AudioSourceProviderController>& type)
{
    type.Field("_provider", &AudioSourceProviderController::_provider)
        .Operation("Play", &AudioSourceProviderController::Play)
        .Operation("PlayNext", &AudioSourceProviderController::PlayNext)
        .Operation("Stop", &AudioSourceProviderController::Stop);
}

AudioSystemPlayer& AudioSourceProviderController::GetPlayer() const { return *GetObject().Get<AudioSystemPlayer>(); }

void AudioSourceProviderController::OnEnabled()
{
    // Must come before Play, since a player that is off starts nothing.
    GetPlayer().SetEnabled(true);
    if (GetPlayer().PlaysOnEnable())
        Play();
}

void AudioSourceProviderController::OnDisabled() { GetPlayer().SetEnabled(false); }

void AudioSourceProviderController::Play()
{
    if (!IsValid())
        return;
    const auto source = _provider->GetAudioSource();
    if (!source)
        return;
    _currentSource = source;
    auto& player = GetPlayer();
    // Removed before it is added, so that repeated calls, such as those from PlayNext, leave a
    // single subscription.
    player.Stopped.Remove(this, &AudioSourceProviderController::PlayNext);
    player.Stopped.Add(this, &AudioSourceProviderController::PlayNext);
    player.Play(source);
}

void AudioSourceProviderController::PlayNext()
{
    if (IsValid() && GetPlayer().GetAudioSource() == _currentSource)
        Play();
}

void AudioSourceProviderController::Stop()
{
    if (!IsValid())
        return;
    // Unsubscribed before the player stops: the end of the sound raises Stopped, and PlayNext
    // would start another one.
    GetPlayer().Stopped.Remove(this, &AudioSourceProviderController::PlayNext);
    GetPlayer().Stop();
}

}
