#pragma once

namespace Morvane::Engine {

class Component;
class SceneObject;

/// Leads from the objects and components of a tree to those of its clone.
class CloneMap {
public:
    CloneMap(const SceneObject& original, SceneObject& clone)
        : _original(original)
        , _clone(clone)
    {
    }

    /// None for what does not belong to the original tree.
    SceneObject* Find(const SceneObject& original) const;
    Component* Find(const Component& original) const;

private:
    const SceneObject& _original;
    SceneObject& _clone;
};

}
