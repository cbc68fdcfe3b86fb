/*
 * Declares a component that delays an activity controller's deactivation until a hide animation
 * has stopped. Its handlers for the controller and the player work on one shared hold.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/invocation/DeferredInvocation.h"

namespace Morvane::Core {

class ActivityController;
class ISimpleAnimationPlayer;
enum class SimpleAnimationType;

/// Lets what an activity controller switches come and go with an animation.
class ActivityAnimationPresenter final : public BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<ActivityAnimationPresenter>& type);

private:
    void OnWake() override;
    void OnEnabled() override { Show(); }
    void OnDisabled() override { LetGo(); }

    void Show();
    void OnDeactivating(Hold& deactivation);
    void OnAnimationStopped(SimpleAnimationType type);
    void LetGo();

    Engine::Ref<ActivityController> _activityController;
    Engine::Ref<ISimpleAnimationPlayer> _animation;

    // Filled while a hide animation delays the controller, and emptied by LetGo.
    Hold _deactivation;
};

}
