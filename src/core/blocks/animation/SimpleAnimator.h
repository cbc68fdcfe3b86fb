/*
 * Offers an animator as a simple animation player that knows only Show and Hide. The animator sets
 * the pace: parameters go in, and the names of the states entered come back as the end.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "core/presentation/animation/ISimpleAnimationPlayer.h"
#include "engine/animation/AnimatorNotices.h"

#include <string>

namespace Morvane::Core {

/// Shows and hides with the animator beside it: entering its "Shown" or "Hidden" state is the end. Both states need an
/// enter notifier.
class SimpleAnimator final : public BaseBehaviour,
                             public ISimpleAnimationPlayer,
                             public IInjectable,
                             public Engine::IAnimatorStateEnterHandler {
public:
    static void Describe(Engine::TypeBuilder<SimpleAnimator>& type);

    bool IsPlaying() const override { return _isPlaying; }
    // Keeps the last type after the end, and is Show before the first `Play`, so it says something
    // only together with `IsPlaying`.
    SimpleAnimationType GetPlayingAnimationType() const override { return _playingType; }
    Engine::SceneObject& GetHostObject() const override { return GetObject(); }

    /// Also true when it is doing that already.
    bool Play(SimpleAnimationType type) override;
    // Does nothing: a running animation goes on until its state is entered, the opposite one is
    // played or the object is disabled.
    void Stop() override { }
    void Skip() override { }

private:
    void InjectDependencies(DependencyContainer& container) override;
    void OnWake() override;
    // From here on a state entered ends nothing, and the next `Play` starts afresh even for the
    // same type.
    void OnDisabled() override { _isPlaying = false; }
    void OnStateEnter(Engine::Animator& animator, const Engine::AnimatorState& state) override;

    void Finish(SimpleAnimationType type);

    std::string _visibilityParameterName = "IsVisible";
    std::string _visibilityChangedTriggerName = "IsVisibilityChanged";
    // Compared exactly with the name of the state entered, so both names must match the
    // animator's.
    std::string _shownStateName = "Shown";
    std::string _hiddenStateName = "Hidden";
    // Handed to the animator once, on waking.
    bool _keepAnimatorControllerStateOnDisable = false;

    Engine::Ref<Engine::Animator> _animator;
    bool _isPlaying = false;
    SimpleAnimationType _playingType = SimpleAnimationType::Show;
};

}
