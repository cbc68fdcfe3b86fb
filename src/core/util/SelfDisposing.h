#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"

namespace Morvane::Core {

class Instantiator;

/// An object that goes by itself when its time has come.
class SelfDisposing : public BaseBehaviour, public IInjectable {
public:
    void InjectDependencies(DependencyContainer& container) override;

protected:
    void DisposeObject();

private:
    Engine::Ref<Instantiator> _instantiator;
};

/// Goes when the clips that play on it and below it have ended. Repeating ones don't count.
class AnimationStopDestroyer final : public SelfDisposing {
private:
    void OnEnabled() override;
    void OnStart() override;
    Engine::Routine WaitForAnimations();

    bool _isStarted = false;
};

/// Goes when the SkeletalAnimationsFinishNotifier on its object says so.
class DestroyerBySkeletalAnimationsFinish final : public SelfDisposing {
private:
    void OnStart() override;
};

/// Goes when the particles beside it have stopped.
class ParticleSystemDisposer final : public SelfDisposing {
private:
    void OnEnabled() override;
};

/// Lets the trail beside it fade when it is left alone at the top of the scene, and then goes.
class TrailRendererController final : public SelfDisposing {
private:
    void OnParentChanged() override;
    Engine::Routine Fade();

    Engine::RoutineHandle _fading;
};

}
