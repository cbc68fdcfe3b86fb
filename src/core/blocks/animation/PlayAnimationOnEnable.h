#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/presentation/animation/SimpleAnimationType.h"

namespace Morvane::Core {

/// Starts an animation of the player beside it whenever the object appears.
class PlayAnimationOnEnable final : public BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<PlayAnimationOnEnable>& type);

private:
    void OnEnabled() override;

    SimpleAnimationType _defaultAnimationType = SimpleAnimationType::Show;
};

}
