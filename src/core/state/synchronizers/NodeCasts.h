#pragma once

#include "core/state/ISynchronizer.h"
#include "core/state/nodes/ListNode.h"

namespace Morvane::Core {

[[noreturn]] void ThrowInvalidNodeCast(const Node& node, std::string_view wanted);

/// For synchronizers, which know what they have written: anything else is an InvalidCastError.
template <SaveValue T>
T CastValue(const Node& node)
{
    auto value = ReadValue<T>(node);
    if (!value)
        ThrowInvalidNodeCast(node, ValueNode<T>::ClassName);
    return *std::move(value);
}

const DictionaryNode& CastDictionary(const Node& node);
std::unique_ptr<DictionaryNode> TakeDictionary(std::unique_ptr<Node> node);

}
