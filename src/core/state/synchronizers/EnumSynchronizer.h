#pragma once

#include "core/state/synchronizers/NodeCasts.h"

#include <type_traits>

namespace Morvane::Core {

/// An enumeration as its number, also when no name has it.
template <class T>
    requires std::is_enum_v<T>
class EnumSynchronizer : public ISynchronizer<T> {
public:
    std::unique_ptr<Node> Serialize(const T& value) override
    {
        return std::make_unique<ValueNode<int32_t>>(int32_t(value));
    }
    void Deserialize(const Node& node, T& value) override { value = T(CastValue<int32_t>(node)); }
};

}
