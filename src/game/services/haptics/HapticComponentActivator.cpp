/*
 * Hands a haptic preset held in a field to HapticSystem each time the operation CallHaptic is
 * invoked; the system has to be injected before that.
 */
#include "game/services/haptics/HapticComponentActivator.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "game/services/haptics/HapticSystem.h"

namespace Morvane::Game {

REGISTER_TYPE(HapticComponentActivator);

void HapticComponentActivator::Describe(Engine::TypeBuilder<HapticComponentActivator>& type)
{
    type.Field("_hapticType", &HapticComponentActivator::_hapticType)
        .Operation("CallHaptic", &HapticComponentActivator::CallHaptic);
}

void HapticComponentActivator::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_hapticSystem);
}

// An unset preset is no problem, because HapticSystem tests it.
void HapticComponentActivator::CallHaptic() { _hapticSystem->CallHaptic(_hapticType); }

}
