#pragma once

#include <string>

namespace Morvane::Core {

/// What the game asks of the device. At a desk there is no store, and nothing turns or roams.
class PlatformUtils {
public:
    static bool IsNotInstalledFromStore() { return false; }
    static std::string GetWiFiSSID() { return {}; }
    static bool IsAutoRotationAllowed() { return true; }
    static std::string GetCurrentManufacturer() { return "unknown"; }
};

}
