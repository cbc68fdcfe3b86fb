/*
 * Links the containers of scenes, prefabs and the project into a hierarchy. A scene context
 * registers under its scene's path in `OnSceneIniting`, and contexts that depend on it find it
 * there when they ask for their parents. An agent has no container and hands its scene's roots to
 * such contexts instead.
 */
#include "core/app/di/SceneContext.h"

#include "core/app/di/ProjectContext.h"
#include "core/app/scenes/LoadingSystem.h"
#include "engine/Scene.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Core {

REGISTER_TYPE(SceneContext);
REGISTER_TYPE(SceneContextAgent);
REGISTER_TYPE(EntryPointContext);
REGISTER_TYPE(PrefabContext);

namespace {

    std::vector<Engine::Ref<Engine::SceneObject>> CollectRoots(const Engine::Scene& scene)
    {
        std::vector<Engine::Ref<Engine::SceneObject>> roots;
        for (const auto& root : scene.GetRoots())
            roots.emplace_back(*root);
        return roots;
    }

    // Throws if one of the contexts cannot be found, so callers get the full list or none.
    std::vector<Engine::Ref<SceneContext>> FindDependencyContexts(const Engine::Scene& scene)
    {
        auto& project = ProjectContext::GetInstance();
        std::vector<Engine::Ref<SceneContext>> contexts;
        for (const auto& path : project.GetContainer().Resolve<LoadingSystem>()->GetSceneDependencies(scene.GetPath()))
            contexts.emplace_back(project.GetSceneContext(path));
        return contexts;
    }

}

void SceneContext::OnSceneIniting()
{
    ProjectContext::GetInstance().RegisterSceneContext(GetObject().GetScene()->GetPath(), *this);
}

void SceneContext::Dispose()
{
    ProjectContext::GetInstance().UnregisterSceneContext(GetObject().GetScene()->GetPath());
    _addedRoots.clear();
}

// Builds the list anew each time, so that preparing again does not double the roots.
void SceneContext::Prepare()
{
    _rootObjects = CollectRoots(*GetObject().GetScene());
    _rootObjects.insert(_rootObjects.end(), _addedRoots.begin(), _addedRoots.end());
}

DependencyContainer::Parents SceneContext::GetParentContainers()
{
    DependencyContainer::Parents parents;
    for (const auto& context : FindDependencyContexts(*GetObject().GetScene()))
        parents.emplace_back(context->GetContainer());
    // With dependencies the project's container is no direct parent.
    if (parents.empty())
        parents.emplace_back(ProjectContext::GetInstance().GetContainer());
    return parents;
}

// A root that comes before initialisation is only noted, and `Prepare` picks it up; a later one is
// injected at once.
void SceneContext::AddRootObject(Engine::SceneObject& root)
{
    _addedRoots.emplace_back(root);
    if (!IsInitialized())
        return;
    _rootObjects.emplace_back(root);
    GetContainer().InjectGameObject(root);
}

void SceneContextAgent::OnSceneIniting()
{
    const auto& scene = *GetObject().GetScene();
    // Each root goes to each context: three roots and two dependencies make six calls.
    for (const auto& context : FindDependencyContexts(scene))
        for (const auto& root : scene.GetRoots())
            context->AddRootObject(*root);
}

void EntryPointContext::Prepare() { _rootObjects = CollectRoots(*GetObject().GetScene()); }

DependencyContainer::Parents EntryPointContext::GetParentContainers()
{
    return { ProjectContext::GetInstance().GetContainer() };
}

DependencyContainer::Parents PrefabContext::GetParentContainers()
{
    // Throws if the scene has no context, as there is no fallback to the project's container.
    return { ProjectContext::GetInstance().GetSceneContext(GetObject().GetScene()->GetPath()).GetContainer() };
}

}
