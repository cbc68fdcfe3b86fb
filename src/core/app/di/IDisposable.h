#pragma once

namespace Morvane::Core {

/// Called when the object's context ends or the object is disposed before, also when it is destroyed already.
class IDisposable {
public:
    virtual ~IDisposable() = default;
    virtual void Dispose() = 0;
};

}
