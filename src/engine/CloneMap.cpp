/*
 * Finds counterparts in a cloned tree by place alone: up through the parents to the root, then
 * down by the same sibling indices. Both trees must therefore still have the same shape and the
 * same order of components.
 */
#include "engine/CloneMap.h"

#include "engine/SceneObject.h"

#include <algorithm>

namespace Morvane::Engine {

SceneObject* CloneMap::Find(const SceneObject& original) const
{
    if (&original == &_original)
        return &_clone;
    const auto* parent = original.GetParent();
    const auto* clone = parent ? Find(*parent) : nullptr;
    return clone ? clone->GetChildren()[original.GetSiblingIndex()].get() : nullptr;
}

Component* CloneMap::Find(const Component& original) const
{
    const auto& owner = original.GetObject();
    const auto* clone = Find(owner);
    if (!clone)
        return nullptr;
    const auto components = owner.GetComponents();
    const auto place = std::ranges::find(components, &original, [](const auto& each) { return each.get(); });
    return clone->GetComponents()[size_t(place - components.begin())].get();
}

}
