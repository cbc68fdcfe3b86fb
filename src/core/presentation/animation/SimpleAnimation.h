#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/presentation/animation/ISimpleAnimationPlayer.h"
#include "core/util/KeyValueList.h"
#include "engine/animation/Clip.h"

namespace Morvane::Core {

/// Plays one clip for each type with the clip player beside it.
class SimpleAnimation final : public BaseBehaviour, public ISimpleAnimationPlayer {
public:
    static void Describe(Engine::TypeBuilder<SimpleAnimation>& type);

    bool IsPlaying() const override { return _playing.IsRunning(); }
    SimpleAnimationType GetPlayingAnimationType() const override { return _playingType; }
    Engine::SceneObject& GetHostObject() const override { return GetObject(); }

    /// The map must name the type; one without a clip is refused.
    bool Play(SimpleAnimationType type) override;
    void Stop() override;
    void Skip() override { _mustSkip = true; }

    /// For routines that wait for the animation. It does not count as playing, and `Stop` does not end it.
    Engine::Routine PlayToEnd(SimpleAnimationType type);

    /// In seconds; 0 without a clip, which is logged.
    float GetAnimationDuration(SimpleAnimationType type) const;

private:
    void OnEnabled() override;
    void OnDisabled() override { Stop(); }

    /// Until the clip's time is over or the player skips it.
    Engine::Routine Follow(SimpleAnimationType type, float length);

    KeyValueList<SimpleAnimationType, Engine::AssetRef<Engine::Clip>> _animationClips;

    Engine::RoutineHandle _playing;
    SimpleAnimationType _playingType = SimpleAnimationType::Show;
    bool _mustSkip = false;
};

}
