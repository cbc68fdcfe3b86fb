/*
 * Copies a template's settings to a source on its own object, plays that through AudioSystem, and
 * lets the template's effects work on it. The Watch routine accompanies the sound and notices its
 * end. A requested stop waits until the effects have let go of it; then FinishStopping silences
 * the source, tells those who asked, and starts a sound that waits. All endings meet in End, which
 * raises Stopped.
 */
#include "core/presentation/sound/AudioSystemPlayer.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/presentation/sound/AudioSystem.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/Tween.h"
#include "engine/content/FieldValue.h"

namespace Morvane::Core {

REGISTER_TYPE(AudioSystemPlayer);

void AudioSystemPlayer::Describe(Engine::TypeBuilder<AudioSystemPlayer>& type)
{
    type.Field("_source", &AudioSystemPlayer::_source)
        .Field("_playOnEnable", &AudioSystemPlayer::_playOnEnable)
        .Field("_destroyOnStop", &AudioSystemPlayer::_destroyOnStop)
        .Operation("Play", static_cast<void (AudioSystemPlayer::*)()>(&AudioSystemPlayer::Play))
        .Operation("PlaySource",
            static_cast<void (AudioSystemPlayer::*)(Engine::Ref<Engine::AudioSource>)>(&AudioSystemPlayer::Play))
        .Operation("Stop", static_cast<void (AudioSystemPlayer::*)()>(&AudioSystemPlayer::Stop));
}

void AudioSystemPlayer::InjectDependencies(DependencyContainer& container)
{
    container.Resolve(_system, _instantiator);
}

void AudioSystemPlayer::Dispose()
{
    if (_playingSource && _system)
        _system->Stop(*_playingSource);
}

void AudioSystemPlayer::OnWake() { _playingSource = GetObject().Add<Engine::AudioSource>(); }

void AudioSystemPlayer::OnEnabled()
{
    _playingSource->SetEnabled(true);
    if (_playOnEnable)
        Play();
}

void AudioSystemPlayer::OnDisabled()
{
    // Cleared first, so that FinishStopping finds no sound to go on with.
    _next = nullptr;
    if (_stopping)
        FinishStopping();
    // Has no effect if FinishStopping has already ended the watch. Otherwise it reports the sound
    // that is cut off here.
    End(Ending::Forced);
    _playingSource->Stop();
    _playingSource->SetEnabled(false);
}

void AudioSystemPlayer::Play(Engine::Ref<Engine::AudioSource> source)
{
    if (!IsPlaying())
        Begin(source);
    else if (_stopping || source != _source) {
        // Only the latest request waits: if A fades out and B waits, Play(C) replaces B. A
        // template that is asked for again during its own fade-out waits too and then starts anew.
        _next = source;
        BeginStopping({});
    }
}

void AudioSystemPlayer::Begin(Engine::Ref<Engine::AudioSource> source)
{
    if (!source || !IsActiveAndEnabled())
        return;
    _source = source;
    _playingSource->CopySettings(*source);
    // Starting the source is left to this player, whatever the template's settings say.
    _playingSource->SetPlayOnWake(false);
    _system->Play(*_playingSource);
    _playingEffects = source->GetObject().GetAll<BaseAudioEffect>();
    for (const auto& effect : _playingEffects)
        effect->PerformStart(*_playingSource);
    End(Ending::Forced); // for a sound that ended in this frame, unnoticed; the object is still needed
    // Started after the call above, which would otherwise stop the new watch.
    _watch = Start(Watch());
}

void AudioSystemPlayer::Play(Engine::Ref<Engine::AudioSource> source, float delay)
{
    // The timer carries no source, so PlayDelayed takes the oldest. If A is called with a delay of
    // 3 and then B with 1, A plays after 1 and B after 3.
    _delayed.push_back(source);
    Engine::Tweens::After(*this, delay, { this, &AudioSystemPlayer::PlayDelayed });
}

void AudioSystemPlayer::PlayDelayed()
{
    const auto source = _delayed.front();
    _delayed.pop_front();
    Play(source);
}

Engine::Routine AudioSystemPlayer::Watch()
{
    while (IsPlaying()) {
        UpdateEffects();
        co_await Engine::NextFrame();
    }
    // A sound can run out in the middle of its fade-out; the stop is then completed here without
    // waiting for the effects.
    if (_stopping)
        FinishStopping();
    else
        End(Ending::Natural);
}

/// When one of them has faded out, the next sound waits for the others: it brings effects of its own.
void AudioSystemPlayer::UpdateEffects()
{
    // Without this hold, an effect that lets go during the loop could bring on FinishStopping and
    // then Begin, which replaces the very list that is being walked.
    const auto end = _stopping ? _stopping->Lock() : Hold();
    for (const auto& effect : _playingEffects)
        if (effect)
            effect->PerformUpdate(*_playingSource);
}

void AudioSystemPlayer::Stop(Engine::Handler<> stopped)
{
    _next = nullptr;
    if (IsPlaying())
        BeginStopping(std::move(stopped));
}

void AudioSystemPlayer::BeginStopping(Engine::Handler<> stopped)
{
    if (stopped)
        _stoppedCallbacks.push_back(std::move(stopped));
    // A second request during the fade-out only adds its callback; the effects aren't told twice.
    if (_stopping)
        return;
    _stopping.emplace(Engine::Handler<>(this, &AudioSystemPlayer::FinishStopping));
    // Held until all effects have been told, so that the first one can't end the sound early. If
    // none of them keeps a hold, the release below ends it at once.
    auto end = _stopping->Start();
    for (const auto& effect : _playingEffects)
        if (effect)
            effect->PerformStop(*_playingSource, end);
    end.Release();
}

void AudioSystemPlayer::FinishStopping()
{
    _stopping.reset();
    _system->Stop(*_playingSource);
    // Both are taken out before anybody is notified, because listeners may call Play or Stop,
    // which write to the same members.
    const auto callbacks = std::exchange(_stoppedCallbacks, {});
    const auto next = std::exchange(_next, {});
    End(Ending::Forced);
    for (const auto& callback : callbacks)
        callback.Notify();
    if (next)
        Play(next);
}

void AudioSystemPlayer::End(Ending ending)
{
    // A running watch means that the end hasn't been reported yet, so further calls for the same
    // sound raise nothing.
    if (!_watch.IsRunning())
        return;
    // Qualified because the player's own Stop overloads hide the one for routines.
    BaseBehaviour::Stop(_watch);
    Stopped.Raise();
    if (ending == Ending::Natural && _destroyOnStop)
        _instantiator->DisposeGameObject(GetObject());
}

}
