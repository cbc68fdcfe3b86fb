/*
 * A step whose work begins before its turn: Init already locks the loading screen, while OnEnter
 * only starts the routine that releases it. Injection must therefore come before Init.
 */
#pragma once

#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/invocation/DeferredInvocation.h"
#include "engine/Ref.h"
#include "engine/fsm/FsmStep.h"

namespace Morvane::Core {
class LoadingScreenLockHelper;
}

namespace Morvane::Match3 {

class IGridAnimator;

/// Keeps the loading screen up until the board can be seen, and lets the board appear.
class GridAppearAction final : public Engine::FsmStep, public Core::IInjectable, public Core::IInitable {
public:
    static void Describe(Engine::TypeBuilder<GridAppearAction>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void OnEnter() override { FinishAfter(Appear()); }

    Engine::Routine Appear();

    // Seconds between the release of the lock and the start of the show; zero or less skips the
    // pause.
    float _loadingHideWaitDuration = 0.15f;
    float _additionalWaitDuration = 0;

    Engine::Ref<IGridAnimator> _gridAnimator;
    Engine::Ref<Core::LoadingScreenLockHelper> _loadingScreenLockHelper;
    // Empty if there is no helper, and again once Appear has released it.
    Core::Hold _loadingScreenLock;
};

}
