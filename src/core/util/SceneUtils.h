/*
 * Goes through the roots of a scene in their order and leaves what lies below to the engine's own
 * search in a root. FindObjectWithPath goes on in a single root, GetComponentsOnScene gathers from
 * all of them.
 */
#pragma once

#include "engine/Scene.h"
#include "engine/SceneObject.h"

#include <algorithm>
#include <iterator>
#include <string_view>
#include <vector>

/// Searches in a whole scene, root after root.
namespace Morvane::Core::SceneUtils {

/// "Hall/Door": a root, and children below it. None when one of them is missing.
inline Engine::SceneObject* FindObjectWithPath(const Engine::Scene& scene, std::string_view path)
{
    while (path.starts_with('/'))
        path.remove_prefix(1);
    while (path.ends_with('/'))
        path.remove_suffix(1);
    // "/Hall/Door/" has become "Hall/Door" by now: "Hall" is the root's name and "Door" goes to
    // FindChild. Only the first root of that name is tried.
    const auto name = path.substr(0, path.find('/'));
    const auto root = std::ranges::find(scene.GetRoots(), name, [](const auto& each) { return each->GetName(); });
    if (root == scene.GetRoots().end() || name.size() == path.size())
        return root == scene.GetRoots().end() ? nullptr : root->get();
    return (*root)->FindChild(path.substr(name.size() + 1));
}

template <class T>
std::vector<Engine::Ref<T>> GetComponentsOnScene(
    const Engine::Scene& scene, Engine::Inactive inactive = Engine::Inactive::Included)
{
    std::vector<Engine::Ref<T>> found;
    for (const auto& root : scene.GetRoots())
        std::ranges::move(root->GetAllInChildren<T>(inactive), std::back_inserter(found));
    return found;
}

}
