#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/invocation/DeferredInvocation.h"
#include "core/presentation/sound/BaseAudioEffect.h"
#include "engine/sound/AudioSource.h"

#include <deque>
#include <optional>
#include <vector>

namespace Morvane::Core {

class AudioSystem;
class Instantiator;

/// Plays sounds for its object, one at a time. The sources that content gives are only templates: their settings and
/// effects are taken over, and they stay silent themselves.
class AudioSystemPlayer final : public BaseBehaviour, public IInjectable, public IDisposable {
public:
    static void Describe(Engine::TypeBuilder<AudioSystemPlayer>& type);

    /// However the sound has ended.
    Engine::Event<> Stopped;

    /// Its own sound.
    void Play() { Play(_source); }
    /// One that plays already goes on. Another one ends first, softly if it has a fade-out. Nothing happens while the
    /// player is off.
    void Play(Engine::Ref<Engine::AudioSource> source);
    void Play(float delay) { Play(_source, delay); }
    /// Delayed sounds play in the order of their calls.
    void Play(Engine::Ref<Engine::AudioSource> source, float delay);

    /// The sound may still fade out. Nobody is told when nothing plays.
    void Stop(Engine::Handler<> stopped);
    void Stop() { Stop(Engine::Handler<>()); }

    bool IsPlaying() const { return _playingSource && _playingSource->IsPlaying(); }
    bool IsLooped() const { return IsPlaying() && _playingSource->IsLooping(); }
    /// Of the sound that plays; the next one has its own.
    float GetPitch() const { return _playingSource->GetPitch(); }
    void SetPitch(float pitch) { _playingSource->SetPitch(pitch); }

    /// The template that was played last, or the one that waits for its end.
    const Engine::Ref<Engine::AudioSource>& GetAudioSource() const { return _next ? _next : _source; }
    void SetAudioSource(Engine::Ref<Engine::AudioSource> source) { _source = source; }
    bool PlaysOnEnable() const { return _playOnEnable; }
    bool GetDestroyOnStop() const { return _destroyOnStop; }
    /// Its object goes when a sound comes to its own end.
    void SetDestroyOnStop(bool isDestroyed) { _destroyOnStop = isDestroyed; }

private:
    enum class Ending { Natural, Forced };

    void InjectDependencies(DependencyContainer& container) override;
    void Dispose() override;
    void OnWake() override;
    void OnEnabled() override;
    void OnDisabled() override;

    void Begin(Engine::Ref<Engine::AudioSource> source);
    void PlayDelayed();
    Engine::Routine Watch();
    void UpdateEffects();
    void BeginStopping(Engine::Handler<> stopped);
    void FinishStopping();
    /// The sound is over, whoever ended it.
    void End(Ending ending);

    Engine::Ref<Engine::AudioSource> _source;
    bool _playOnEnable = false;
    bool _destroyOnStop = false;

    Engine::Ref<AudioSystem> _system;
    Engine::Ref<Instantiator> _instantiator;
    Engine::Ref<Engine::AudioSource> _playingSource; ///< the one that is heard
    std::vector<Engine::Ref<BaseAudioEffect>> _playingEffects;
    std::deque<Engine::Ref<Engine::AudioSource>> _delayed;
    Engine::RoutineHandle _watch; ///< runs from the beginning of a sound to its end

    std::optional<DeferredInvocation> _stopping; ///< while the sound fades out
    std::vector<Engine::Handler<>> _stoppedCallbacks;
    Engine::Ref<Engine::AudioSource> _next; ///< waits for that
};

}
