/*
 * Connects conditions to what they depend on: Init subscribes CheckCondition to the source's
 * event, and the answer itself is worked out from the source at each question.
 */
#include "core/presentation/activity/ActivityConditions.h"

#include "core/presentation/activity/ActivityController.h"
#include "engine/TypeBuilder.h"

#include <algorithm>

namespace Morvane::Core {

REGISTER_TYPE(ActivityConditionNot);
REGISTER_TYPE(GameControlActivityCondition);
REGISTER_TYPE(ActivityControllersActivityCondition);

void ActivityConditionNot::Describe(Engine::TypeBuilder<ActivityConditionNot>& type)
{
    type.Field("_activityCondition", &ActivityConditionNot::_activityCondition);
}

void ActivityConditionNot::Init()
{
    _activityCondition->ShouldBeActiveChanged.Add(this, &ActivityConditionNot::CheckCondition);
}

void ActivityControllersActivityCondition::Describe(Engine::TypeBuilder<ActivityControllersActivityCondition>& type)
{
    type.Field("_controllers", &ActivityControllersActivityCondition::_controllers);
}

bool ActivityControllersActivityCondition::ShouldBeActive() const
{
    // False for an empty list, so a negation of it is active.
    return std::ranges::any_of(_controllers, [](const auto& each) { return each->IsActive(); });
}

void ActivityControllersActivityCondition::Init()
{
    // Each controller is listened to, since a change in any of them can turn the result.
    for (const auto& controller : _controllers)
        controller->ActivationApplied.Add(this, &ActivityControllersActivityCondition::CheckCondition);
}

}
