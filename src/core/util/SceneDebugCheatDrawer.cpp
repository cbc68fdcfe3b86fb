/*
 * Draws a small browser for the scene tree. DrawCheats lists the scenes while no loaded one is
 * selected, otherwise the roots of the scene or the children of the selected object. Most buttons
 * only change _selectedScene or _selectedObject, so that the next drawing shows the new place; the
 * switch in DrawObject acts on the object itself.
 */
#include "core/util/SceneDebugCheatDrawer.h"

#include "core/app/di/DependencyContainer.h"
#include "core/util/SceneObjectUtils.h"
#include "engine/Scene.h"
#include "engine/TypeBuilder.h"
#include "engine/World.h"

namespace Morvane::Core {

REGISTER_TYPE(SceneDebugCheatDrawer);

void SceneDebugCheatDrawer::Describe(Engine::TypeBuilder<SceneDebugCheatDrawer>& type)
{
    type.Field("_category", &SceneDebugCheatDrawer::_category);
}

void SceneDebugCheatDrawer::InjectDependencies(DependencyContainer& container) { container.Resolve(_cheatPanel); }

void SceneDebugCheatDrawer::DrawCheats(Engine::DebugPage& page)
{
    if (!_selectedScene || !_selectedScene->IsLoaded())
        return DrawScenes(page);

    page.Label(_selectedScene->GetName() +
        (_selectedObject ? "/" + SceneObjectUtils::GetFullPath(*_selectedObject) : std::string()));
    page.Space();
    if (page.Button("Back")) {
        if (_selectedObject)
            _selectedObject = _selectedObject->GetParent();
        else
            _selectedScene = nullptr;
        // The selection has just changed and the scene may be null now, which the lines below
        // would dereference.
        return;
    }
    page.Space();
    // A list of its own: what is pressed may change the tree.
    std::vector<Engine::Ref<Engine::SceneObject>> objects;
    for (const auto& object : _selectedObject ? _selectedObject->GetChildren() : _selectedScene->GetRoots())
        objects.emplace_back(object.get());
    for (const auto& object : objects)
        if (object)
            DrawObject(page, *object);
}

void SceneDebugCheatDrawer::DrawScenes(Engine::DebugPage& page)
{
    for (auto* scene : Engine::World::Current().GetScenes())
        if (page.Button(scene->GetName())) {
            _selectedScene = scene;
            // The object may still be one from the scene that was selected before.
            _selectedObject = nullptr;
        }
}

void SceneDebugCheatDrawer::DrawObject(Engine::DebugPage& page, Engine::SceneObject& object)
{
    page.Row([&] {
        if (page.Button(object.GetName()))
            _selectedObject = object;
        // Shows and flips the object's own switch; a parent that is off does not change the
        // caption.
        if (page.Button(object.IsActiveSelf() ? "Enabled" : "Disabled"))
            object.SetActive(!object.IsActiveSelf());
    });
}

}
