/*
 * Finds the parts on and below an object that load or preload something, and gathers their results
 * into one process or one handle. Both ways begin with the same walk over the object tree, which
 * does not enter a nested hub, so that what lies below it is not asked twice. Preloading asks the
 * parts stage by stage, loading asks them at once.
 */
#include "core/app/assets/ResourceLoaderHub.h"

#include "core/app/async/GroupAsyncProcess.h"
#include "core/app/general/Guarded.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"

#include <algorithm>

namespace Morvane::Core {

REGISTER_TYPE(ResourceLoaderHubBehaviour);
REGISTER_TYPE(SceneResourceLoaderHub);

namespace {

    /// Level by level. A hub below the target stands for everything that it carries.
    template <class T>
    std::vector<Engine::Ref<T>> CollectResources(const Engine::SceneObject& target, const Engine::Component& host)
    {
        std::vector<Engine::Ref<T>> found;
        // The list grows while it is read by index, which gives the order level by level.
        std::vector<const Engine::SceneObject*> objects { &target };
        for (size_t i = 0; i < objects.size(); ++i) {
            const auto& object = *objects[i];
            // The target's own hub is no reason to stop, as it may be the very one that is asking.
            if (const auto hub = object.Get<IResourceLoaderHub>(); hub && &object != &target) {
                found.push_back(hub);
                continue;
            }
            // Without this check a hub behaviour would find itself and call its own Preload or
            // Load for ever.
            for (const auto& part : object.GetAll<T>())
                if (part.GetIdentity() != host.GetIdentity())
                    found.push_back(part);
            for (const auto& child : object.GetChildren())
                objects.push_back(child.get());
        }
        return found;
    }

}

AsyncProcess ResourceLoaderHub::Preload(const Engine::SceneObject& target) const
{
    const auto preloaders = CollectResources<IResourcePreloader>(target, _host);
    std::vector<SequentialAsyncProcess::SequentialTask> stages;
    for (const auto stage : { PreloadStage::MirrorResolving, PreloadStage::Default }) {
        if (std::ranges::find(preloaders, stage, [](const auto& each) { return each->GetStage(); }) == preloaders.end())
            continue;
        // The task has its own copy of the parts, since the second stage may start after this
        // method has returned. A part may be dead by then, hence the check of each one.
        const auto start = [preloaders, stage] {
            std::vector<AsyncProcess> processes;
            for (const auto& preloader : preloaders)
                if (preloader && preloader->GetStage() == stage)
                    Guarded(dynamic_cast<Engine::Object*>(preloader.Get()),
                        [&] { processes.push_back(preloader->Preload()); });
            return ParallelAsyncProcess::Start(std::move(processes));
        };
        stages.push_back({ start });
    }
    return SequentialAsyncProcess::Start(std::move(stages));
}

ResourceHandle ResourceLoaderHub::Load(const Engine::SceneObject& target) const
{
    const auto loaders = CollectResources<IResourceLoader>(target, _host);
    if (loaders.empty())
        return {};
    std::vector<ResourceHandle> handles;
    for (const auto& loader : loaders)
        Guarded(dynamic_cast<Engine::Object*>(loader.Get()), [&] {
            if (auto handle = loader->Load())
                handles.push_back(std::move(handle));
        });
    return ResourceHandle::Group(std::move(handles));
}

}
