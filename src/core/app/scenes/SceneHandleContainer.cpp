/*
 * Holds one handle for each scene path, so a scene stays held until it is released by path or the
 * container is disposed.
 */
#include "core/app/scenes/SceneHandleContainer.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/scenes/LoadingSystem.h"

namespace Morvane::Core {

void SceneHandleContainer::InjectDependencies(DependencyContainer& container) { container.Resolve(_loadingSystem); }

AsyncProcess SceneHandleContainer::LoadSceneAdditive(
    const std::string& scene, SceneInitializationMode initialization, LoadingPriority priority)
{
    // A second request gets the process of the first; its own initialization and priority are
    // ignored.
    if (!_handles.Contains(scene))
        _handles.Add(scene, _loadingSystem->LoadSceneAdditive(scene, initialization, priority));
    return _handles.Find(scene)->GetLoadProcess();
}

void SceneHandleContainer::ReleaseScene(const std::string& scene)
{
    if (auto* held = _handles.Find(scene)) {
        // Taken out of the map before the release, because releasing can lead back here through
        // LoadingSystem::OnSceneReleased.
        ResourceHandle handle = std::move(*held);
        _handles.Remove(scene);
        handle.Release();
    }
}

std::vector<std::string> SceneHandleContainer::GetLoadedScenes() const
{
    std::vector<std::string> scenes;
    for (const auto& [scene, handle] : _handles)
        scenes.push_back(scene);
    return scenes;
}

void SceneHandleContainer::Dispose()
{
    for (const auto& scene : GetLoadedScenes())
        ReleaseScene(scene);
}

}
