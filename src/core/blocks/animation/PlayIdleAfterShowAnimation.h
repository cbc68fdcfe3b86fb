#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/presentation/animation/ISimpleAnimationPlayer.h"

namespace Morvane::Core {

/// Lets its object idle once it has been shown.
class PlayIdleAfterShowAnimation final : public BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<PlayIdleAfterShowAnimation>& type);

private:
    void OnEnabled() override;

    void OnAnimationFinished(ISimpleAnimationPlayer& player, SimpleAnimationType type);

    bool _looped = false; ///< idles again and again

    Engine::Ref<ISimpleAnimationPlayer> _animation;
};

}
