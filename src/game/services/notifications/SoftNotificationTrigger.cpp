/*
 * Ties the popup's name in content data to the one member that this asset carries.
 */
#include "game/services/notifications/SoftNotificationTrigger.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(SoftNotificationTrigger);

void SoftNotificationTrigger::Describe(Engine::TypeBuilder<SoftNotificationTrigger>& type)
{
    type.Field("_softNotificationsPopup", &SoftNotificationTrigger::_softNotificationsPopup);
}

}
