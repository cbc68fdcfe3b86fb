#pragma once

namespace Morvane::Core {

/// Lower orders are initialised first and disposed last; whoever has none counts as 0.
class IObjectLifetimeOrderProvider {
public:
    virtual ~IObjectLifetimeOrderProvider() = default;
    virtual int GetOrder() const = 0;
};

}
