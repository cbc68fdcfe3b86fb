/*
 * Ties the names under which content data holds a notification to its members, so a member can be
 * renamed as long as its string stays.
 */
#include "game/services/notifications/LocalNotificationData.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Game {

void LocalNotificationData::Describe(Engine::TypeBuilder<LocalNotificationData>& type)
{
    type.Field("_message", &LocalNotificationData::Message)
        .Field("_title", &LocalNotificationData::Title)
        .Field("_icon", &LocalNotificationData::Icon)
        .Field("_triggerIn", &LocalNotificationData::TriggerIn);
}

}
