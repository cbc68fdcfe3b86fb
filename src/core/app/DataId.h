#pragma once

#include "core/app/BaseScriptableObject.h"

namespace Morvane::Core {

/// Base of assets that only stand for something: a pet, a room, an episode. Compared and saved by their GUID.
class DataId : public BaseScriptableObject { };

}
