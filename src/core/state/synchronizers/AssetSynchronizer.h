/*
 * Turns an asset reference into its GUID and back, as a node or as a key. Both ways of reading end
 * in Find, which searches the container given at construction, so what is loaded is one of that
 * container's own references.
 */
#pragma once

#include "core/state/ISynchronizer.h"
#include "core/state/synchronizers/NodeCasts.h"
#include "core/util/ScriptableObjectContainer.h"

#include <algorithm>

namespace Morvane::Core {

/// Saves which asset of a list is meant, by its GUID.
template <class T>
class AssetSynchronizer final : public ISynchronizer<Engine::AssetRef<T>>,
                                public IKeySynchronizer<Engine::AssetRef<T>> {
public:
    // Only the address is kept, so the container must outlive the synchronizer.
    explicit AssetSynchronizer(const ScriptableObjectContainer<T>& known)
        : _known(&known)
    {
    }

    /// Throws an UnknownElementError when the content no longer has it.
    static const Engine::AssetRef<T>& Find(const ScriptableObjectContainer<T>& known, std::string_view guid)
    {
        const auto found = std::ranges::find(known, guid, [](const auto& each) { return each->GetGuid(); });
        if (found == known.end())
            throw UnknownElementError("There is no " + Engine::GetTypeName<T>() + " " + std::string(guid));
        // A reference into the container, good only while the element stays there.
        return *found;
    }

    std::unique_ptr<Node> Serialize(const Engine::AssetRef<T>& asset) override
    {
        return std::make_unique<ValueNode<std::string>>(ToKey(asset));
    }
    void Deserialize(const Node& node, Engine::AssetRef<T>& asset) override
    {
        FromKey(CastValue<std::string>(node), asset);
    }
    std::string ToKey(const Engine::AssetRef<T>& asset) override { return asset->GetGuid(); }
    // When Find throws, the assignment is not reached and the asset stays what it was.
    void FromKey(std::string_view key, Engine::AssetRef<T>& asset) override { asset = Find(*_known, key); }

private:
    const ScriptableObjectContainer<T>* _known;
};

}
