/*
 * Turns an object into the key of its class and a key back into a new object; the object's own
 * values don't pass through here. The pairs of key and type are filled through the described
 * field, and the instantiator must be injected before the first Deserialize. State::SyncMade asks
 * this factory first and then syncs the values of the object.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/DependencyContainer.h"
#include "core/app/di/IInjectable.h"
#include "core/app/di/Instantiator.h"
#include "core/state/ISynchronizer.h"
#include "core/state/serialized/TypeReference.h"
#include "core/state/synchronizers/NodeCasts.h"
#include "core/util/KeyValueList.h"

#include <algorithm>
#include <memory>
#include <string>

namespace Morvane::Core {

/// Saves of which class an object is, under a key that the content gives to each class. A factory of the game derives
/// from this for its kind of object.
template <class T>
class ObjectSynchronizationFactory : public BaseBehaviour,
                                     public IInjectable,
                                     public ISynchronizationFactory<std::shared_ptr<T>> {
public:
    static void Describe(Engine::TypeBuilder<ObjectSynchronizationFactory>& type)
    {
        type.Field("_keyTypesMap", &ObjectSynchronizationFactory::_keyTypesMap);
    }

    std::unique_ptr<Node> Serialize(const std::shared_ptr<T>& object) override
    {
        if (!object)
            return std::make_unique<NullNode>();
        // The first matching entry wins: with two keys for one class, the later one can be read
        // but is not written.
        const auto found =
            std::ranges::find_if(_keyTypesMap, [&](const auto& each) { return each.second.IsTypeOf(*object); });
        if (found == _keyTypesMap.end() || found->first.empty())
            throw Engine::KeyNotFoundError(
                "Can't find key for " + Engine::GetTypeName(typeid(*object)) + " in factory " + GetObject().GetName());
        return std::make_unique<ValueNode<std::string>>(found->first);
    }

    void Deserialize(const Node& node, std::shared_ptr<T>& object) override
    {
        // Cleared first, so that a saved null and an unknown key both leave it empty, whatever it
        // held before.
        object = nullptr;
        if (dynamic_cast<const NullNode*>(&node))
            return;
        const auto key = CastValue<std::string>(node);
        const auto* type = _keyTypesMap.Find(key);
        // SaveTreeCursor catches just this type of error to skip an element and go on; another
        // type would pass through it.
        if (!type || !type->GetType())
            throw UnknownElementError("The key " + key + " is not found");
        object = std::dynamic_pointer_cast<T>(_instantiator->InstantiateObject(*type->GetType()));
    }

protected:
    void InjectDependencies(DependencyContainer& container) override { container.Resolve(_instantiator); }

    Engine::Ref<Instantiator> _instantiator;

private:
    KeyValueList<std::string, TypeReference<T>> _keyTypesMap;
};

}
