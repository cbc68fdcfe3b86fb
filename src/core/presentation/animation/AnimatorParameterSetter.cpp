/*
 * Registers the three kinds of animator parameter setter and binds their fields: a name and a
 * value for bool and float, a name alone for the trigger.
 */
#include "core/presentation/animation/AnimatorParameterSetter.h"

#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"

namespace Morvane::Core {

REGISTER_TYPE(AnimatorBoolParameterSetter);
REGISTER_TYPE(AnimatorFloatParameterSetter);
REGISTER_TYPE(AnimatorTriggerParameterSetter);

void AnimatorBoolParameterSetter::Describe(Engine::TypeBuilder<AnimatorBoolParameterSetter>& type)
{
    // The quoted name is given apart from the member pointer, so the member can be renamed without
    // changing the name it is registered under.
    type.Field("_parameterName", &AnimatorBoolParameterSetter::_parameterName)
        .Field("_value", &AnimatorBoolParameterSetter::_value);
}

void AnimatorFloatParameterSetter::Describe(Engine::TypeBuilder<AnimatorFloatParameterSetter>& type)
{
    type.Field("_parameterName", &AnimatorFloatParameterSetter::_parameterName)
        .Field("_value", &AnimatorFloatParameterSetter::_value);
}

void AnimatorTriggerParameterSetter::Describe(Engine::TypeBuilder<AnimatorTriggerParameterSetter>& type)
{
    type.Field("_triggerName", &AnimatorTriggerParameterSetter::_triggerName);
}

}
