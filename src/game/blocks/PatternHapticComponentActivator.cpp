/*
 * Offers two operations to scenes and passes both on to the injected haptic system: one starts the
 * preset pattern, the other stops haptics. It keeps no record of what is playing, so either may be
 * called at any time once the system is resolved.
 */
#include "game/blocks/PatternHapticComponentActivator.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "game/services/haptics/HapticSystem.h"

namespace Morvane::Game {

REGISTER_TYPE(PatternHapticComponentActivator);

void PatternHapticComponentActivator::Describe(Engine::TypeBuilder<PatternHapticComponentActivator>& type)
{
    type.Field("_hapticPattern", &PatternHapticComponentActivator::_hapticPattern)
        .Operation("CallHaptic", &PatternHapticComponentActivator::CallHaptic)
        .Operation("StopAllHaptics", &PatternHapticComponentActivator::StopAllHaptics);
}

void PatternHapticComponentActivator::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_hapticSystem);
}

void PatternHapticComponentActivator::CallHaptic() { _hapticSystem->CallPatternHaptic(_hapticPattern); }

// The call names no pattern, so it isn't tied to the one started here.
void PatternHapticComponentActivator::StopAllHaptics() { _hapticSystem->StopAllHaptics(); }

}
