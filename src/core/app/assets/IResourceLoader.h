#pragma once

#include "core/app/general/ResourceHandle.h"

namespace Morvane::Core {

/// Loads something that stays until the handle goes.
class IResourceLoader {
public:
    virtual ~IResourceLoader() = default;
    /// May give an empty handle.
    virtual ResourceHandle Load() = 0;
};

}
