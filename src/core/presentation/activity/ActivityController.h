#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IManualObjectActivityHandler.h"
#include "core/app/invocation/DeferredInvocation.h"
#include "core/presentation/activity/IActivityCondition.h"

#include <vector>

namespace Morvane::Core {

/// Switches objects and components on and off by conditions. Who hears of `Deactivating` may hold up the switching off,
/// to let them go with an animation.
class ActivityController final : public BaseBehaviour, public IInitable, public IManualObjectActivityHandler {
public:
    enum class ConditionsOperand {
        And = 0, ///< also without any condition
        Or = 1
    };

    static void Describe(Engine::TypeBuilder<ActivityController>& type);

    /// As decided last; what is being switched off may still be there.
    bool IsActive() const { return _isActive; }
    bool IsHandled(const Engine::SceneObject& object) const override;

    Engine::Event<> Activating;
    Engine::Event<> Activated;
    Engine::Event<Hold&> Deactivating;
    /// Everything has been switched.
    Engine::Event<bool> ActivationApplied;

private:
    void Init() override;

    void OnConditionChanged();
    bool Decide() const;
    void SetActive(bool isActive);
    void ApplyActivation(bool isActive);

    bool _controlOwnObject = false;
    std::vector<Engine::Ref<Engine::Component>> _components;
    std::vector<Engine::Ref<Engine::SceneObject>> _gameObjects;
    ConditionsOperand _operand = ConditionsOperand::And;
    std::vector<Engine::Ref<IActivityCondition>> _conditions;

    bool _isActive = false;
    DeferredInvocation _deactivation { [this] { ApplyActivation(false); } };
};

}
