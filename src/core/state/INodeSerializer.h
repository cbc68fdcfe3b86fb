#pragma once

#include "core/state/nodes/Node.h"

#include <memory>
#include <string>
#include <string_view>

namespace Morvane::Core {

/// Turns a save tree into the bytes of a file and back.
class INodeSerializer {
public:
    virtual ~INodeSerializer() = default;
    virtual std::string Serialize(const Node& node) const = 0;
    /// Throws an Engine::Error when the bytes hold no tree.
    virtual std::unique_ptr<Node> Deserialize(std::string_view bytes) const = 0;
};

}
