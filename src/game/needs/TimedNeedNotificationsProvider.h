#pragma once

#include "engine/Object.h"
#include "game/needs/PetModifierTimedNeedBase.h"
#include "game/needs/PetModifierTimedNeedState.h"
#include "game/services/notifications/ILocalNotificationsSystem.h"

namespace Morvane::Game {

/// Calls the player when a need is full, also after he has left the home for a level.
class TimedNeedNotificationsProvider final : public ILocalNotificationProvider {
public:
    using Need = Engine::AssetRef<PetModifierTimedNeedBase>;

    TimedNeedNotificationsProvider(Need need, std::shared_ptr<PetModifierTimedNeedState> state)
        : _need(std::move(need))
        , _state(std::move(state))
    {
    }

    /// In the place of the need's last one.
    static void Register(
        ILocalNotificationsSystem& notifications, Need need, std::shared_ptr<PetModifierTimedNeedState> state);

    std::string GetId() const override { return _need->GetGuid(); }
    std::vector<LocalNotificationData> Provide() override;

private:
    Need _need;
    std::shared_ptr<PetModifierTimedNeedState> _state;
};

}
