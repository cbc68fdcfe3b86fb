/*
 * Owns the nodes of a list in order and links each to the list as its parent. Adding and replacing
 * go through Attach, which refuses null, so the other methods may dereference an element without
 * asking.
 */
#include "core/state/nodes/ListNode.h"

#include "engine/Error.h"

#include <fmt/format.h>

namespace Morvane::Core {

std::unique_ptr<Node> ListNode::Clone() const
{
    auto copy = std::make_unique<ListNode>();
    for (const auto& node : _nodes)
        copy->AddNode(node->Clone());
    return copy;
}

void ListNode::CheckIndex(int index) const
{
    if (!Contains(index))
        throw Engine::IndexOutOfRangeError(fmt::format("Index {} is out of range.", index));
}

void ListNode::ThrowWrongClass(int index, const Node& node, std::string_view wanted)
{
    throw Engine::InvalidOperationError(
        fmt::format("Invalid node type at {}. The requiested type is '{}' but the node is '{}'.", index, wanted,
            node.GetClassName()));
}

// Sets the parent but no id, since elements are found by position and not by key.
std::unique_ptr<Node> ListNode::Attach(std::unique_ptr<Node> node)
{
    if (!node)
        throw Engine::NullReferenceError("Trying to add a null node.");
    node->_parent = this;
    return node;
}

Node& ListNode::AddNode(std::unique_ptr<Node> node) { return *_nodes.emplace_back(Attach(std::move(node))); }

DictionaryNode& ListNode::AddDictionary()
{
    return static_cast<DictionaryNode&>(AddNode(std::make_unique<DictionaryNode>()));
}

ListNode& ListNode::AddList() { return static_cast<ListNode&>(AddNode(std::make_unique<ListNode>())); }

Node& ListNode::SetNode(int index, std::unique_ptr<Node> node)
{
    CheckIndex(index);
    // The right side runs first, so a null node throws while the old one is still in place;
    // otherwise the old one is destroyed.
    return *(_nodes[size_t(index)] = Attach(std::move(node)));
}

std::unique_ptr<Node> ListNode::RemoveNode(int index)
{
    CheckIndex(index);
    // Moved out before the erase, which would destroy it. Removing index 1 of 3 brings the node
    // from index 2 down to 1.
    auto node = std::move(_nodes[size_t(index)]);
    _nodes.erase(_nodes.begin() + index);
    node->_parent = nullptr;
    return node;
}

}
