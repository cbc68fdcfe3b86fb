/*
 * Registers the step id and the container of such ids with the engine.
 */
#include "game/services/notifications/OnBoardingLocalNotificationStepId.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(OnBoardingLocalNotificationStepId);
REGISTER_TYPE(OnBoardingLocalNotificationStepIdContainer);

}
