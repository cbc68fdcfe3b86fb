/*
 * Makes the one project context on demand and leads from scene paths to scene contexts.
 * `GetInstance` looks for a living context in the world before it clones the template, and
 * `DisposeContext` takes it down through its own instantiator. Lookups go to the table of
 * registered contexts first and search the loaded scene only if that has none.
 */
#include "core/app/di/ProjectContext.h"

#include "core/app/di/SceneContext.h"
#include "core/app/scenes/SceneRoot.h"
#include "engine/Log.h"
#include "engine/TypeBuilder.h"
#include "engine/World.h"
#include "engine/content/AssetStore.h"
#include "engine/content/Template.h"

namespace Morvane::Core {

REGISTER_TYPE(ProjectContext);

ProjectContext& ProjectContext::GetInstance()
{
    if (_instance)
        return *_instance;
    // While its clone wakes, its own objects ask for it already.
    _instance = Engine::World::Current().Find<ProjectContext>();
    if (_instance)
        return *_instance;

    const auto source = Engine::AssetStore::Current().Load<Engine::Template>(std::string(Address));
    if (!source)
        throw Engine::InvalidOperationError("Project context prefab is not found!");
    auto& object = Engine::SceneObject::Place(source->GetRoot().Clone());
    _instance = object.Get<ProjectContext>();
    if (!_instance)
        throw Engine::InvalidOperationError("ProjectContext is not found!'");
    Engine::World::Current().Keep(object);
    return *_instance;
}

void ProjectContext::DisposeContext()
{
    // Reads `_instance` directly, because `GetInstance` could make a context only to dispose it.
    if (const auto context = std::exchange(_instance, nullptr))
        context->GetInstantiator().DisposeGameObject(context->GetObject());
}

void ProjectContext::RegisterSceneContext(const std::string& scene, SceneContext& context)
{
    // A second context for a path is refused and not swapped in, since unregistering goes by the
    // path alone and could remove the wrong one.
    if (!_sceneContexts.Add(scene, context))
        throw Engine::ArgumentError("There is already a context for scene '" + scene + "'", "scene");
}

SceneContext& ProjectContext::GetSceneContext(const std::string& scene) const
{
    if (const auto* registered = _sceneContexts.Find(scene))
        return **registered;

    const std::string prefix =
        "[IoC] SceneContext for scene '" + scene + "' is not registered in SceneContextRegistry ";
    const auto* loaded = Engine::World::Current().FindSceneByPath(scene);
    if (!loaded)
        throw Engine::InvalidOperationError(prefix + "(failed to find scene)");
    if (!loaded->IsLoaded())
        throw Engine::InvalidOperationError(prefix + "(scene is not loaded)");
    const auto root = SceneRoot::Find(*loaded, SceneRootType::Context);
    if (!root)
        throw Engine::InvalidOperationError(prefix + "(scene is loaded, failed to find Context scene root)");

    // The last bracket closes the one that both messages below open.
    const std::string activity = std::string("context root active: ") + (root->IsActivated() ? "True" : "False") + ")";
    const auto context = root->GetObject().GetInChildren<SceneContext>();
    if (!context)
        throw Engine::InvalidOperationError(
            prefix + "(scene is loaded, failed to find SceneContext component manually, " + activity);
    // The context found this way serves the caller but is not entered in the table, so the next
    // call searches and logs again.
    Engine::Log::Error(prefix + "(scene is loaded, found SceneContext component manually, " + activity);
    return *context;
}

}
