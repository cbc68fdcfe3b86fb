#pragma once

#include "core/presentation/animation/SimpleAnimationType.h"
#include "engine/Event.h"

namespace Morvane::Engine {
class SceneObject;
}

namespace Morvane::Core {

/// Shows, hides or idles its object, whatever kind of animation stands behind it.
class ISimpleAnimationPlayer {
public:
    virtual ~ISimpleAnimationPlayer() = default;

    Engine::Event<SimpleAnimationType> AnimationStarted;
    /// With the part of the animation that has passed.
    Engine::Event<SimpleAnimationType, float> AnimationUpdated;
    /// By its end or by an interruption.
    Engine::Event<SimpleAnimationType> AnimationStopped;
    /// Only when the animation ran to its end; after `AnimationStopped`.
    Engine::Event<ISimpleAnimationPlayer&, SimpleAnimationType> AnimationFinished;

    virtual bool IsPlaying() const = 0;
    /// What was started last.
    virtual SimpleAnimationType GetPlayingAnimationType() const = 0;
    virtual Engine::SceneObject& GetHostObject() const = 0;

    /// False when nothing was started: nobody must wait for an end then.
    virtual bool Play(SimpleAnimationType type) = 0;
    virtual void Stop() = 0;
    /// To the end at once, as if the animation had run.
    virtual void Skip() = 0;
};

}
