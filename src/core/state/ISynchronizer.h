#pragma once

#include "core/state/nodes/Node.h"
#include "engine/Error.h"

#include <memory>
#include <string>
#include <string_view>

namespace Morvane::Core {

/// Turns a value into one node of the save tree and back.
template <class T>
class ISynchronizer {
public:
    virtual ~ISynchronizer() = default;
    virtual std::unique_ptr<Node> Serialize(const T& value) = 0;
    virtual void Deserialize(const Node& node, T& value) = 0;
};

/// Turns the key of a dictionary into text and back.
template <class T>
class IKeySynchronizer {
public:
    virtual ~IKeySynchronizer() = default;
    virtual std::string ToKey(const T& value) = 0;
    virtual void FromKey(std::string_view key, T& value) = 0;
};

/// Saves which object this is, and makes a new one of that kind, which then reads its own values.
/// `Pointer` is what the owner holds: std::shared_ptr<Quest>, Ref<SynchronizableRoot>.
template <class Pointer>
class ISynchronizationFactory {
public:
    virtual ~ISynchronizationFactory() = default;
    virtual std::unique_ptr<Node> Serialize(const Pointer& object) = 0;
    virtual void Deserialize(const Node& node, Pointer& object) = 0;
};

/// Thrown by any of these when the content no longer knows what was saved. The nearest list or dictionary then skips
/// the element with a warning, and the next save writes it back unchanged.
class UnknownElementError : public Engine::Error {
public:
    using Error::Error;
};

}
