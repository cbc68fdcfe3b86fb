/*
 * Turns the system's low memory calls into graded warnings for the registered handlers.
 * OnLowMemory applies the lock and the timeout, then leaves counting, grading and sending to
 * TriggerLowMemoryWarning, which can also be called directly.
 */
#include "core/app/services/LowMemoryNotificationSystem.h"

#include "engine/Clock.h"
#include "engine/Log.h"
#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"

namespace Morvane::Core {

REGISTER_TYPE(LowMemoryNotificationSystem);

void LowMemoryNotificationSystem::Describe(Engine::TypeBuilder<LowMemoryNotificationSystem>& type)
{
    type.Field("_timeoutBetweenWarnings", &LowMemoryNotificationSystem::_timeoutBetweenWarnings)
        .Field("_highMemoryPressureWarningCountMin", &LowMemoryNotificationSystem::_highMemoryPressureWarningCountMin);
}

void LowMemoryNotificationSystem::OnLowMemory()
{
    // The test of the count lets the first warning through even when the clock is still close to
    // the initial _lastWarningTime of 0.
    if (_isLocked || (_warningCount > 0 && Engine::Clock::GetTime() - _lastWarningTime < _timeoutBetweenWarnings))
        return;
    TriggerLowMemoryWarning();
}

void LowMemoryNotificationSystem::IncrementMemoryWarningSeverity()
{
    // Changes the stored severity only; no handler is told, and the next warning overwrites it.
    _severity = MemoryWarningSeverity((int(_severity) + 1) % 3);
}

void LowMemoryNotificationSystem::TriggerLowMemoryWarning()
{
    ++_warningCount;
    // With a minimum of 3, the first two warnings are Low and the third and later ones Critical.
    _severity = _warningCount < _highMemoryPressureWarningCountMin ? MemoryWarningSeverity::Low
                                                                   : MemoryWarningSeverity::Critical;
    _lowMemoryWarningReceived.Invoke(_severity);
    _lastWarningTime = Engine::Clock::GetTime();
    Engine::Log::Warning("Received memory warning #" + std::to_string(_warningCount) + " severity " +
            Engine::GetEnumName(_severity) + ".",
        this);
}

}
