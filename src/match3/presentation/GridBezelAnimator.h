#pragma once

#include "core/app/di/IInjectable.h"
#include "engine/animation/Tween.h"
#include "match3/presentation/BaseGridAnimatee.h"

namespace Morvane::Match3 {

class GridAnimator;

/// Fades the frame of the board in and out with it. Sits beside the frame's map.
class GridBezelAnimator final : public BaseGridAnimatee, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<GridBezelAnimator>& type);

    void SetupGridAnimatee() override { OnFaded(0); }
    /// The fade goes on by itself; the board does not wait for it.
    void PlayGridAnimation(Core::SimpleAnimationType type, const Core::Hold& end) override;
    void StopAllAnimations() override { _fade.Cancel(); }

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnFaded(float alpha);

    float _animationTime = 0.3f;

    Engine::Ref<GridAnimator> _gridAnimator;
    Engine::Tween _fade;
};

}
