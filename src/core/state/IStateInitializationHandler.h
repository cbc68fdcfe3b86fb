#pragma once

namespace Morvane::Core {

/// A saved object that hears when its group has been read, also when there was nothing to read.
class IStateInitializationHandler {
public:
    virtual ~IStateInitializationHandler() = default;
    virtual void OnStateInitialized() = 0;
};

}
