#pragma once

#include "core/app/services/BuildInfo.h"

#include <string>

namespace Morvane::Core {

/// What the game asks of the device. At a desk there is no store, and nothing turns or roams.
class PlatformUtils {
public:
    /// The game was made for phones, and stays that game at a desk.
    static Platform GetPlatform() { return Platform::Android; }
    static bool IsNotInstalledFromStore() { return false; }
    static std::string GetWiFiSSID() { return {}; }
    static bool IsAutoRotationAllowed() { return true; }
    static std::string GetCurrentManufacturer() { return "unknown"; }
};

}
