#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "engine/Event.h"
#include "engine/Routine.h"
#include "engine/animation/Animator.h"

#include <functional>
#include <string>

namespace Morvane::Core {
class Instantiator;
}

namespace Morvane::Game {

class PrepareFoodIngredientController;

/// Cuts where the player says so. Who presses while it cuts need not wait: the cut is done at once, and the next
/// begins.
class PrepareFoodKnifeController final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    /// Lasts until the player wants the next cut, at that place.
    using WaitForTap = std::function<Engine::Routine(Engine::Transform&)>;

    static void Describe(Engine::TypeBuilder<PrepareFoodKnifeController>& type);

    const std::string& GetShownState() const { return _knifeShownAnimState; }

    Engine::Routine StartSlicePiece(
        Engine::Ref<PrepareFoodIngredientController> ingredient, int index, WaitForTap wait);
    Engine::Routine MoveKnifeToSlicingStartPoint(Engine::Ref<Engine::Transform> slicingLocator);
    Engine::Routine DisposeKnife();

    /// The blade has gone through.
    void OnAnimationEvent() { _sliceSplittingTrigger = true; }

private:
    void InjectDependencies(Core::DependencyContainer& container) override;

    Engine::Ref<Engine::Animator> _animator;
    std::string _knifeHideAnimTrigger = "Hide";
    std::string _knifeIdleAnimTrigger = "Idle";
    std::string _knifeHiddenAnimState = "Hidden";
    std::string _knifeShownAnimState = "Shown";
    std::string _knifeSlicingAnimTrigger = "SliceBase";
    float _moveKnifeTime = 0.5f;

    Engine::Ref<Core::Instantiator> _instantiator;
    bool _sliceSplittingTrigger = false;
    bool _skipSlicingTrigger = false;
};

}
