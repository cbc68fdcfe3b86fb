#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/state/ISynchronizable.h"
#include "engine/DateTime.h"
#include "engine/Routine.h"
#include "game/services/notifications/SoftNotificationTrigger.h"
#include "match3/levels/LevelReference.h"

namespace Morvane::Core {
class SaveGroup;
}

namespace Morvane::Match3 {
class LevelCompleteChecker;
}

namespace Morvane::Game {

class ILocalNotificationsSystem;

/// Sees to it that the player is asked about messages on his desktop now and then only, and not for ever.
class SoftNotificationsManager final : public Core::BaseBehaviour,
                                       public Core::IInjectable,
                                       public Core::IInitable,
                                       public Core::ISynchronizable {
public:
    static void Describe(Engine::TypeBuilder<SoftNotificationsManager>& type);

    bool IsSoftAuthorizePossible() const;
    /// Ends at once when he is not to be asked now.
    Engine::Routine RequestAuthorization(Engine::AssetRef<SoftNotificationTrigger> trigger);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Sync(Core::State& state) override;

    Engine::TimeSpan _requestInterval;
    int _maxRequestsCount = 0;
    Match3::LevelReference _requestsDisplayStartLevel; ///< to be won before the first question

    Engine::Ref<ILocalNotificationsSystem> _notifications;
    Engine::Ref<Match3::LevelCompleteChecker> _levelCompleteChecker;
    Engine::Ref<Core::SaveGroup> _saveGroup;
    Engine::DateTime _previousRequestDate;
    int _requestsCount = 0;
};

}
