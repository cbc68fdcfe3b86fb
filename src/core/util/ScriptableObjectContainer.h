/*
 * Registers a list of asset references as a field and gives it out for reading only; begin and end
 * let a range-based for run over the container itself.
 */
#pragma once

#include "core/app/BaseScriptableObject.h"
#include "engine/TypeBuilder.h"

#include <vector>

namespace Morvane::Core {

/// A settings asset that lists others, in their designer's order.
template <class T>
class ScriptableObjectContainer : public BaseScriptableObject {
public:
    static void Describe(Engine::TypeBuilder<ScriptableObjectContainer>& type)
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
