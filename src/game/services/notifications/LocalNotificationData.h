#pragma once

#include "engine/DateTime.h"
#include "engine/content/FieldValue.h"

#include <string>

namespace Morvane::Game {

/// A message that calls the player back.
struct LocalNotificationData {
    static void Describe(Engine::TypeBuilder<LocalNotificationData>& type);

    std::string Message;
    std::string Title;
    std::string Icon;
    Engine::TimeSpan TriggerIn; ///< from the moment in which the player leaves
};

}
