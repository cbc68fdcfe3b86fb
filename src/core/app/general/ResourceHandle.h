#pragma once

#include "core/app/async/BaseAsyncProcess.h"
#include "core/app/general/Token.h"

#include <vector>

namespace Morvane::Core {

/// A share in something that is loaded or still being loaded. It is given up when the handle goes.
class ResourceHandle {
public:
    ResourceHandle() = default;
    ResourceHandle(AsyncProcess loadProcess, Token share)
        : _loadProcess(std::move(loadProcess))
        , _share(std::move(share))
    {
    }
    /// All of them as one.
    static ResourceHandle Group(std::vector<ResourceHandle> handles);

    explicit operator bool() const { return bool(_share); }
    const AsyncProcess& GetLoadProcess() const { return _loadProcess; }
    void Release()
    {
        _loadProcess.reset();
        _share.Release();
    }

private:
    AsyncProcess _loadProcess;
    Token _share;
};

}
