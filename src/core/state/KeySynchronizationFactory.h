#pragma once

#include "core/state/ISynchronizer.h"
#include "core/state/synchronizers/NodeCasts.h"

#include <functional>
#include <memory>
#include <string>

namespace Morvane::Core {

/// Saves which object this is by a text, such as the GUID of its asset, and makes it again from that text.
template <class T>
class KeySynchronizationFactory final : public ISynchronizationFactory<std::shared_ptr<T>> {
public:
    using GetKey = std::function<std::string(const T&)>;
    /// Throws an UnknownElementError for the key of something that the content no longer has.
    using Make = std::function<std::shared_ptr<T>(const std::string& key)>;

    KeySynchronizationFactory(GetKey getKey, Make make)
        : _getKey(std::move(getKey))
        , _make(std::move(make))
    {
    }

    std::unique_ptr<Node> Serialize(const std::shared_ptr<T>& object) override
    {
        return std::make_unique<ValueNode<std::string>>(_getKey(*object));
    }
    void Deserialize(const Node& node, std::shared_ptr<T>& object) override
    {
        object = _make(CastValue<std::string>(node));
    }

private:
    GetKey _getKey;
    Make _make;
};

}
