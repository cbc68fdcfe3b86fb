/*
 * Registers three device conditions and works out the one that has to be measured. Two answer with
 * a flag from content, while the shader condition compares the device's level in Init, stores the
 * result and answers false until then.
 */
#include "core/blocks/activity/DeviceActivityConditions.h"

#include "engine/FormatText.h"
#include "engine/Log.h"
#include "engine/TypeBuilder.h"
#include "engine/platform/DeviceFacts.h"

namespace Morvane::Core {

REGISTER_TYPE(AndroidSimpleActivityCondition);
REGISTER_TYPE(IOSDeviceActivityCondition);
REGISTER_TYPE(ShaderLevelActivityCondition);

void AndroidSimpleActivityCondition::Describe(Engine::TypeBuilder<AndroidSimpleActivityCondition>& type)
{
    type.Field("_androidValue", &AndroidSimpleActivityCondition::_androidValue);
}

void IOSDeviceActivityCondition::Describe(Engine::TypeBuilder<IOSDeviceActivityCondition>& type)
{
    type.Field("_defaultValue", &IOSDeviceActivityCondition::_defaultValue);
}

void ShaderLevelActivityCondition::Describe(Engine::TypeBuilder<ShaderLevelActivityCondition>& type)
{
    type.Field("_comparison", &ShaderLevelActivityCondition::_comparison)
        .Field("_shaderLevel", &ShaderLevelActivityCondition::_shaderLevel);
}

void ShaderLevelActivityCondition::Init()
{
    // Whole-number division drops the last digit, so 330 becomes 33, the form in which the
    // configured level is given.
    const int deviceLevel = Engine::DeviceFacts::Read().ShaderVersion / 10;
    _shouldBeActive = IsTrue(_comparison, deviceLevel, _shaderLevel);
    Engine::Log::Information(
        Engine::FormatText("[ShaderLevelActivityCondition] Device shader level {0} compare to {1} with comparison "
                           "type {2}; result {3}",
            deviceLevel, _shaderLevel, _comparison, _shouldBeActive ? "True" : "False"));
    // Raised after the result is stored, so that a listener that asks at once gets the new answer.
    ShouldBeActiveChanged.Raise(); // for controllers that have asked before
}

}
