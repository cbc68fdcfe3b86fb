/*
 * Joins the loads that registration has already begun into one parallel process, which is handed
 * to the caller and also raises Preloaded when it completes.
 */
#include "match3/levels/LevelResourcesPreloader.h"

#include "core/app/async/GroupAsyncProcess.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(LevelResourcesPreloader);

Core::AsyncProcess LevelResourcesPreloader::Preload()
{
    std::vector<Core::AsyncProcess> loads;
    for (const auto& [name, resource] : _resources)
        loads.push_back(resource.Load);
    const auto all = Core::ParallelAsyncProcess::Start(std::move(loads));
    all->DoWhenCompleted({ this, &LevelResourcesPreloader::OnPreloaded });
    return all;
}

}
