/*
 * Joins several handles into one, with a parallel load process and a single token for all shares.
 */
#include "core/app/general/ResourceHandle.h"

#include "core/app/async/GroupAsyncProcess.h"

namespace Morvane::Core {

ResourceHandle ResourceHandle::Group(std::vector<ResourceHandle> handles)
{
    std::vector<AsyncProcess> processes;
    for (const auto& handle : handles)
        processes.push_back(handle.GetLoadProcess());
    // Handles can't be copied, but a std::function must be copyable, hence the shared list.
    const auto shared = std::make_shared<std::vector<ResourceHandle>>(std::move(handles));
    return { ParallelAsyncProcess::Start(std::move(processes)), Token([shared] { shared->clear(); }) };
}

}
