/*
 * Offers a rig as a simple animation player. The running routine is itself the mark that something
 * plays, so there is no flag to keep in step.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/presentation/animation/ISimpleAnimationPlayer.h"
#include "engine/Routine.h"

#include <string>

namespace Morvane::Core {

/// Shows, hides and idles a figure by clips of its rig.
class SimpleSkeletalAnimationPlayer final : public BaseBehaviour, public ISimpleAnimationPlayer {
public:
    static void Describe(Engine::TypeBuilder<SimpleSkeletalAnimationPlayer>& type);

    bool IsPlaying() const override { return _playing.IsRunning(); }
    // Still names the last animation after its end.
    SimpleAnimationType GetPlayingAnimationType() const override { return _playingType; }
    Engine::SceneObject& GetHostObject() const override { return GetObject(); }

    bool Play(SimpleAnimationType type) override;
    void Stop() override;
    // Skipping has no effect here; the clip plays on.
    void Skip() override { }

private:
    // Listeners hear of the stop of a running animation, but not of a finish.
    void OnDisabled() override { Stop(); }
    Engine::Routine Finish(float seconds);
    // Does nothing when no animation runs, so it raises no second stop.
    void End();
    const std::string& GetName(SimpleAnimationType type) const;

    std::string _showAnimation;
    std::string _idleAnimation;
    std::string _hideAnimation;

    Engine::RoutineHandle _playing;
    SimpleAnimationType _playingType = SimpleAnimationType::Show;
};

}
