/*
 * Lets an ingredient in the blender be told to disappear without its caller having to wait for the
 * animation.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "engine/Routine.h"
#include "engine/animation/Animator.h"

#include <string>

namespace Morvane::Core {
class Instantiator;
}

namespace Morvane::Game {

/// What lies in the blender until it is blended.
class PrepareFoodBlenderIngredientController final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<PrepareFoodBlenderIngredientController>& type);

    const Engine::Ref<Engine::Animator>& GetAnimator() const { return _animator; }
    // Returns at once and leaves the routine running, so several ingredients can vanish at the
    // same time.
    void PlayConsumeAnimation() { Start(Vanish()); }

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    Engine::Routine Vanish();

    Engine::Ref<Engine::Animator> _animator;
    // Has to be a state that the hide trigger leads to, or `Vanish` waits on and the object stays.
    std::string _ingredientHiddenAnimState = "Hidden";
    std::string _ingredientHideAnimTrigger = "Hide";

    Engine::Ref<Core::Instantiator> _instantiator;
};

}
