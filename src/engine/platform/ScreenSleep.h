#pragma once

namespace Morvane::Engine {

/// Whether the device may darken its screen while nobody touches it.
void AllowScreenSleep(bool isAllowed);

}
