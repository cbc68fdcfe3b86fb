#pragma once

#include "core/app/async/BaseAsyncProcess.h"

namespace Morvane::Core {

/// Has work to finish before its scene is shown. Called when the scene's objects are initialised but still asleep.
class ISceneLoadable {
public:
    virtual ~ISceneLoadable() = default;
    virtual AsyncProcess Load() = 0;
};

}
