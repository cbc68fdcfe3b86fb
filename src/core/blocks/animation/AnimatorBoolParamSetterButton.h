#pragma once

#include "core/app/BaseBehaviour.h"

#include <string>

namespace Morvane::Engine {
class Animator;
}

namespace Morvane::Core {

/// Sets an animator's parameter when the button beside it is pressed.
class AnimatorBoolParamSetterButton final : public BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<AnimatorBoolParamSetterButton>& type);

private:
    void OnWake() override;
    void OnClicked();

    Engine::Ref<Engine::Animator> _animator;
    std::string _paramName;
    bool _isEnable = false;
};

}
