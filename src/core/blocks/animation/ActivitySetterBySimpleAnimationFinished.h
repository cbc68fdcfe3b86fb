#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/presentation/animation/ISimpleAnimationPlayer.h"

#include <vector>

namespace Morvane::Core {

/// Switches objects and components on or off when an animation has ended, once for each time that it is enabled.
class ActivitySetterBySimpleAnimationFinished final : public BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<ActivitySetterBySimpleAnimationFinished>& type);

private:
    void OnEnabled() override;

    void OnAnimationFinished(ISimpleAnimationPlayer& player, SimpleAnimationType type);

    Engine::Ref<ISimpleAnimationPlayer> _simpleAnimationComponent;
    SimpleAnimationType _animationType = SimpleAnimationType::Show;
    bool _setIsActive = false;
    std::vector<Engine::Ref<Engine::SceneObject>> _targets;
    std::vector<Engine::Ref<Engine::Component>> _targetBehaviours;
};

}
