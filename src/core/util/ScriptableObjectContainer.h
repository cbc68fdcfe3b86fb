#pragma once

#include "core/app/BaseScriptableObject.h"
#include "engine/TypeBuilder.h"

#include <vector>

namespace Morvane::Core {

/// A settings asset that lists others, in their designer's order. What derives from it needs no description of its own.
template <class T>
class ScriptableObjectContainer : public BaseScriptableObject {
public:
    template <class Derived>
    static void Describe(Engine::TypeBuilder<Derived>& type)
    {
        type.Field("_objects", &ScriptableObjectContainer::_objects);
    }

    const std::vector<Engine::AssetRef<T>>& GetAssets() const { return _objects; }
    auto begin() const { return _objects.begin(); }
    auto end() const { return _objects.end(); }

private:
    std::vector<Engine::AssetRef<T>> _objects;
};

}
