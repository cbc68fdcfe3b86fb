/*
 * Turns the answers of a list of conditions into one on/off state and puts it on scene objects and
 * components. Init applies the first decision without comparing; after that, each change notice
 * from a condition leads to a new decision, which is applied only if it differs from the current
 * state. Switching on is done at once, while switching off goes through a deferred invocation
 * whose hold is handed to the listeners.
 */
#include "core/presentation/activity/ActivityController.h"

#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"

#include <algorithm>

namespace Morvane::Core {

REGISTER_TYPE(ActivityController);

void ActivityController::Describe(Engine::TypeBuilder<ActivityController>& type)
{
    type.Field("_controlOwnObject", &ActivityController::_controlOwnObject)
        .Field("_components", &ActivityController::_components)
        .Field("_gameObjects", &ActivityController::_gameObjects)
        .Field("_operand", &ActivityController::_operand)
        .Field("_conditions", &ActivityController::_conditions);
}

void ActivityController::Init()
{
    // Applied even if the decision equals the initial false, so that objects left switched on in
    // the scene are switched off too.
    SetActive(Decide());
    for (const auto& condition : _conditions)
        condition->ShouldBeActiveChanged.Add(this, &ActivityController::OnConditionChanged);
}

bool ActivityController::IsHandled(const Engine::SceneObject& object) const
{
    return (_controlOwnObject && &object == &GetObject()) ||
        std::ranges::any_of(_gameObjects, [&](const auto& each) { return each == &object; });
}

void ActivityController::OnConditionChanged()
{
    if (const bool isActive = Decide(); isActive != _isActive)
        SetActive(isActive);
}

bool ActivityController::Decide() const
{
    const auto asks = [](const auto& condition) { return condition->ShouldBeActive(); };
    return _operand == ConditionsOperand::And ? std::ranges::all_of(_conditions, asks)
                                              : std::ranges::any_of(_conditions, asks);
}

void ActivityController::SetActive(bool isActive)
{
    // Set before the events, so a listener that asks IsActive gets the new answer.
    _isActive = isActive;
    if (isActive) {
        Activating.Raise();
        ApplyActivation(true);
        Activated.Raise();
    } else {
        auto deactivation = _deactivation.Start();
        // ApplyActivation(false) is not called here: it is the callback of _deactivation, which
        // lets listeners delay it through the hold.
        Deactivating.Raise(deactivation);
        deactivation.Release();
    }
}

void ActivityController::ApplyActivation(bool isActive)
{
    if (_controlOwnObject)
        GetObject().SetActive(isActive);
    for (const auto& object : _gameObjects)
        if (object)
            object->SetActive(isActive);
    for (const auto& component : _components)
        if (component)
            component->SetEnabled(isActive);
    ActivationApplied.Raise(isActive);
}

}
