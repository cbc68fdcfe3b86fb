/*
 * Passes the flag from content to the engine's screen sleep setting on waking. Nothing here sets
 * it back when the object is disabled.
 */
#include "core/blocks/ScreenSleepController.h"

#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"
#include "engine/platform/ScreenSleep.h"

namespace Morvane::Core {

REGISTER_TYPE(ScreenSleepController);

void ScreenSleepController::Describe(Engine::TypeBuilder<ScreenSleepController>& type)
{
    type.Field("_screenSleepEnabled", &ScreenSleepController::_screenSleepEnabled);
}

void ScreenSleepController::OnWake() { Engine::AllowScreenSleep(_screenSleepEnabled); }

}
