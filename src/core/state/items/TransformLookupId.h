#pragma once

#include "core/app/DataId.h"

namespace Morvane::Core {

/// Names a place on the screen or in the room that objects of other scenes look for.
class TransformLookupId final : public DataId { };

}
