#include "game/needs/TimedNeedNotificationsProvider.h"

#include "core/app/services/TimeSystem.h"
#include "engine/Random.h"

#include <algorithm>

namespace Morvane::Game {

void TimedNeedNotificationsProvider::Register(
    ILocalNotificationsSystem& notifications, Need need, std::shared_ptr<PetModifierTimedNeedState> state)
{
    notifications.UnRegisterProvider(need->GetGuid());
    notifications.RegisterProvider(std::make_shared<TimedNeedNotificationsProvider>(std::move(need), std::move(state)));
}

/// One of the need's texts; of several, the last is never chosen. Nothing for a need that is full already.
std::vector<LocalNotificationData> TimedNeedNotificationsProvider::Provide()
{
    const auto& texts = _need->GetNotificationTexts();
    const auto left = _state->GetFullRatioDate() - Core::TimeSystem::GetUtcNow();
    if (texts.empty() || left <= Engine::TimeSpan())
        return {};
    const int index = texts.size() < 2 ? 0 : Engine::Random::Range(0, int(texts.size()) - 1);
    const auto& [message, title, icon] = texts[size_t(index)];
    return { { message, title, icon, left } };
}

}
