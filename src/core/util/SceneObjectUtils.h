#pragma once

#include "engine/SceneObject.h"

#include <algorithm>
#include <functional>
#include <iterator>
#include <string>
#include <string_view>
#include <vector>

namespace Morvane::Engine {
class RectTransform;
}

/// Ways through the scene tree, and of moving objects in it.
namespace Morvane::Core::SceneObjectUtils {

using Engine::Ref;
using Engine::SceneObject;

/// "Door/Leaf": the names from below the root down to the object, without the first ones that are skipped. Throws an
/// ArgumentError when the object does not lie below the root.
std::string GetFullPath(const SceneObject& object, const SceneObject* root = nullptr, size_t skippedParents = 0);

/// A direct child is preferred to one further below; none when there is none.
SceneObject* FindChildRecursively(const SceneObject& object, std::string_view name);
/// The first name of the path may lie anywhere below the object.
SceneObject* FindInChildren(const SceneObject& object, std::string_view path);

/// An object does not lie below itself.
inline bool IsParent(const SceneObject& parent, const SceneObject& child) { return child.IsBelow(parent); }

/// Level by level, the object itself first. The children of an object are visited when the call gives true for it.
void ProcessHierarchy(SceneObject& object, const std::function<bool(SceneObject&)>& visit);

/// All elements on the root and below it, level by level. A tree with a hub of its own keeps its elements, though the
/// hub can be one itself.
template <class Element, class Hub>
std::vector<Ref<Element>> FindComponents(SceneObject& root, bool includeHubs)
{
    std::vector<Ref<Element>> found;
    ProcessHierarchy(root, [&](SceneObject& object) {
        const bool isForeign = &object != &root && object.Get<Hub>();
        for (const auto& element : object.GetAll<Element>())
            if (!isForeign || (includeHubs && dynamic_cast<Hub*>(element.Get())))
                found.push_back(element);
        return !isForeign;
    });
    return found;
}

/// All on the root and below it, level by level, down to the objects for which the condition is false: what lies below
/// those is left out, but not they themselves.
template <class T>
std::vector<Ref<T>> GetComponentsInChildrenWhile(
    SceneObject& root, const std::function<bool(const SceneObject&)>& condition)
{
    std::vector<Ref<T>> found;
    ProcessHierarchy(root, [&](SceneObject& object) {
        std::ranges::copy(object.GetAll<T>(), std::back_inserter(found));
        return condition(object);
    });
    return found;
}

template <class T>
T& GetOrAddComponent(SceneObject& object)
{
    const auto found = object.Get<T>();
    return found ? *found : object.Add<T>();
}

/// The object lies at the parent's origin afterwards, turned and scaled as before.
void SetParentInheritPosition(SceneObject& object, SceneObject* parent);
void SetParentPreserveLocalScale(SceneObject& object, SceneObject* parent, Engine::Placement placement);
/// The object looks as large as before. 0 where the parent is flat.
void SetParentPreserveWorldScale(SceneObject& object, SceneObject* parent, Engine::Placement placement);

/// The rectangle fills its parent's.
void StretchToParent(Engine::RectTransform& rectangle);

}
