/*
 * Casts nodes to the class that a synchronizer expects, with one error for a mismatch that names
 * both the actual class and the wanted one.
 */
#include "core/state/synchronizers/NodeCasts.h"

#include <fmt/format.h>

namespace Morvane::Core {

void ThrowInvalidNodeCast(const Node& node, std::string_view wanted)
{
    throw Engine::InvalidCastError(
        fmt::format("Unable to cast object of type '{}' to type '{}'.", node.GetClassName(), wanted));
}

const DictionaryNode& CastDictionary(const Node& node)
{
    const auto* dictionary = dynamic_cast<const DictionaryNode*>(&node);
    if (!dictionary)
        ThrowInvalidNodeCast(node, DictionaryNode::ClassName);
    return *dictionary;
}

std::unique_ptr<DictionaryNode> TakeDictionary(std::unique_ptr<Node> node)
{
    // Must come before the release: if it throws, the pointer still owns the node and frees it.
    CastDictionary(*node);
    return std::unique_ptr<DictionaryNode>(static_cast<DictionaryNode*>(node.release()));
}

}
