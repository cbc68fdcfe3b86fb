#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/invocation/DeferredInvocation.h"
#include "core/presentation/animation/SimpleAnimationType.h"
#include "match3/tutorial/ITutorialPresenter.h"

namespace Morvane::Core {
class SimpleAnimation;
}

namespace Morvane::Match3 {

/// What the pet says in a step of the tutorial. It stirs when the player clicks, perhaps at something that has to wait.
class TutorialHintPresenter final : public Core::BaseBehaviour, public ITutorialPresenter {
public:
    static void Describe(Engine::TypeBuilder<TutorialHintPresenter>& type);

    void OnStarting(Core::Hold& start) override { Play(Core::SimpleAnimationType::Show, start); }
    void OnFinishing(Core::Hold& finish) override { Play(Core::SimpleAnimationType::Hide, finish); }

private:
    void OnWake() override;
    void OnEnabled() override;
    void OnDisabled() override { _hold = {}; }

    void Play(Core::SimpleAnimationType type, Core::Hold& hold);
    void Remind();
    /// Also when something else has interrupted the animation.
    void OnAnimationStopped() { _hold = {}; }

    Engine::Ref<Core::SimpleAnimation> _simpleAnimation;
    Core::Hold _hold; ///< while it comes or goes
};

}
