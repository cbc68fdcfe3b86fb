#pragma once

#include "core/app/BaseBehaviour.h"

#include <string>

namespace Morvane::Engine {
class Animator;
}

namespace Morvane::Core {

/// Lets events wired in content set triggers of an animator.
class AnimatorCustomTriggerAction final : public BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<AnimatorCustomTriggerAction>& type);

    void ActionTrigger(const std::string& triggerName);

private:
    Engine::Ref<Engine::Animator> _animator;
};

}
