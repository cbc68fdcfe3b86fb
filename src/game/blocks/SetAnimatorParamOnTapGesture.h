#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/presentation/animation/AnimatorParameterSetter.h"

#include <vector>

namespace Morvane::Game {

/// Changes an animator when the player touches the screen, wherever that is.
class SetAnimatorParamOnTapGesture final : public Core::BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<SetAnimatorParamOnTapGesture>& type);

private:
    void OnEnabled() override;
    void OnTap();

    Engine::Ref<Engine::Animator> _animator;
    std::vector<Engine::AssetRef<Core::BaseAnimatorParameterSetter>> _animatorParameters;
};

}
