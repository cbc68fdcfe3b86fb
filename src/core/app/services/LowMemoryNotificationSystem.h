#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/general/OrderedEvent.h"

#include <optional>

namespace Morvane::Core {

enum class MemoryWarningSeverity { None = 0, Low = 1, Critical = 2 };

/// Passes the system's calls for memory on, in order and not too often. The first warnings of a run are mild ones.
class LowMemoryNotificationSystem final : public BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<LowMemoryNotificationSystem>& type);

    enum class NotificationOrder { Default = 0, LoadingSystem = 1 };

    void AddLowMemoryWarningHandler(Engine::Handler<MemoryWarningSeverity> handler, NotificationOrder order)
    {
        _lowMemoryWarningReceived.Add(std::move(handler), int(order));
    }
    /// Of the last warning.
    MemoryWarningSeverity GetMemoryWarningSeverity() const { return _severity; }

    // For developers
    bool IsLowMemoryWarningLocked() const { return _isLocked; }
    void SetLowMemoryWarningLocked(bool isLocked) { _isLocked = isLocked; }
    /// From the highest back to none.
    void IncrementMemoryWarningSeverity();
    /// Whatever the lock and the timeout say.
    void TriggerLowMemoryWarning();

private:
    void OnLowMemory() override;

    float _timeoutBetweenWarnings = 10; ///< seconds of game time
    int _highMemoryPressureWarningCountMin = 3;

    int _warningCount = 0;
    double _lastWarningTime = 0;
    bool _isLocked = false;
    MemoryWarningSeverity _severity = MemoryWarningSeverity::None;
    OrderedEvent<MemoryWarningSeverity> _lowMemoryWarningReceived;
};

}
