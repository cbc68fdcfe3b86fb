/*
 * Takes loaded scenes through their stages by switching their roots. InitScenes brings up
 * contexts, PreloadScenes starts the work of content that is still off, and ActivateScenes shows
 * it; taking down runs the other way. Roots already in the wanted state are passed over, so a
 * repeated call does no work twice.
 */
#include "core/app/scenes/SceneTreeActivator.h"

#include "core/app/async/GroupAsyncProcess.h"
#include "core/app/di/Context.h"
#include "core/app/scenes/ISceneInitingHandler.h"
#include "core/app/scenes/ISceneLoadable.h"
#include "core/app/scenes/SceneLoader.h"
#include "engine/SceneObject.h"

#include <ranges>

namespace Morvane::Core {

Engine::Ref<SceneRoot> SceneTreeActivator::FindRoot(const std::string& scene, SceneRootType type) const
{
    const auto* loaded = _sceneLoader.GetScene(scene);
    return loaded ? SceneRoot::Find(*loaded, type) : nullptr;
}

void SceneTreeActivator::InitScenes(const std::vector<std::string>& scenes)
{
    // A pass of its own: with scenes A and B, the handlers of both have run before the context of
    // A wakes.
    for (const auto& scene : scenes)
        if (const auto root = FindRoot(scene, SceneRootType::Context); root && !root->IsActivated())
            for (const auto& handler : root->GetObject().GetAll<ISceneInitingHandler>())
                handler->OnSceneIniting();
    for (const auto& scene : scenes) {
        const auto root = FindRoot(scene, SceneRootType::Context);
        if (!root || root->IsActivated())
            continue;
        root->Activate();
        // Checked right after the activation, which is what wakes the context. After a throw the
        // contexts brought up so far stay up, and DisposeScene takes them down.
        if (const auto context = root->GetObject().Get<Context>(); context && !context->IsInitialized())
            throw Engine::InvalidOperationError("The context of " + scene + " could not be composed");
    }
}

AsyncProcess SceneTreeActivator::PreloadScenes(const std::vector<std::string>& scenes)
{
    std::vector<AsyncProcess> processes;
    for (const auto& scene : scenes) {
        const auto context = FindRoot(scene, SceneRootType::Context);
        const auto main = FindRoot(scene, SceneRootType::Main);
        // Only between InitScenes and ActivateScenes does a scene have anything to preload: its
        // context must be up and its content still off.
        if (context && context->IsActivated() && main && !main->IsActivated())
            for (const auto& loadable : main->GetObject().GetAllInChildren<ISceneLoadable>())
                processes.push_back(loadable->Load());
    }
    return ParallelAsyncProcess::Start(std::move(processes));
}

void SceneTreeActivator::ActivateScenes(const std::vector<std::string>& scenes)
{
    for (const auto& scene : scenes)
        if (const auto root = FindRoot(scene, SceneRootType::Main); root && !root->IsActivated())
            root->Activate();
}

void SceneTreeActivator::DeactivateScenes(const std::vector<std::string>& scenes)
{
    for (const auto& scene : std::views::reverse(scenes))
        DeactivateMainRoot(scene);
}

void SceneTreeActivator::DeactivateMainRoot(const std::string& scene)
{
    const auto root = FindRoot(scene, SceneRootType::Main);
    if (!root || !root->IsActivated())
        return;
    // Raised before the switch, so listeners still find the content active. A scene whose content
    // is off already raises nothing.
    SceneDeactivating.Raise(scene);
    root->Deactivate();
}

void SceneTreeActivator::DisposeScene(const std::string& scene)
{
    // Content goes before the context it was brought up after.
    DeactivateMainRoot(scene);
    if (const auto root = FindRoot(scene, SceneRootType::Context); root && root->IsActivated())
        root->Deactivate();
}

bool SceneTreeActivator::IsSceneActive(const std::string& scene) const
{
    // Both roots are needed: a scene that lacks either one never counts as active.
    const auto context = FindRoot(scene, SceneRootType::Context);
    const auto main = FindRoot(scene, SceneRootType::Main);
    return context && context->IsActivated() && main && main->IsActivated();
}

}
