/*
 * Keeps child nodes under text keys and holds each child's id and parent in step with its place.
 * SetNode is the way in, also for Clone and the typed setters, and RemoveNode is the way out that
 * undoes both links.
 */
#include "core/state/nodes/DictionaryNode.h"

#include "core/state/nodes/ListNode.h"
#include "engine/Error.h"

#include <fmt/format.h>

namespace Morvane::Core {

// A deep copy: SetNode links the cloned children to it, while the copy itself has no id or parent
// until it is put somewhere.
std::unique_ptr<Node> DictionaryNode::Clone() const
{
    auto copy = std::make_unique<DictionaryNode>();
    for (const auto& [id, node] : _nodes)
        copy->SetNode(id, node->Clone());
    return copy;
}

Node* DictionaryNode::Find(std::string_view id) const
{
    const auto* found = _nodes.Find(id);
    return found ? found->get() : nullptr;
}

void DictionaryNode::ThrowMissing(std::string_view id)
{
    throw Engine::KeyNotFoundError(fmt::format("The value with id '{}' doesn't exist.", id));
}

void DictionaryNode::ThrowWrongClass(const Node& node, std::string_view wanted)
{
    throw Engine::InvalidOperationError(
        fmt::format("The node with id '{}' is '{}' but accessed as '{}'.", node.GetId(), node.GetClassName(), wanted));
}

ListNode& DictionaryNode::GetList(std::string_view id) const { return GetNode<ListNode>(id); }

Node& DictionaryNode::SetNode(std::string_view id, std::unique_ptr<Node> node)
{
    if (!node)
        throw Engine::NullReferenceError("Trying to add a null node.");
    node->_id = id;
    node->_parent = this;
    auto& place = _nodes[node->_id];
    // Destroys the node that stood here before, so references to it end.
    place = std::move(node);
    return *place;
}

DictionaryNode& DictionaryNode::SetDictionary(std::string_view id)
{
    return static_cast<DictionaryNode&>(SetNode(id, std::make_unique<DictionaryNode>()));
}

ListNode& DictionaryNode::SetList(std::string_view id)
{
    return static_cast<ListNode&>(SetNode(id, std::make_unique<ListNode>()));
}

std::unique_ptr<Node> DictionaryNode::RemoveNode(std::string_view id)
{
    auto* place = _nodes.Find(id);
    if (!place)
        return nullptr;
    auto node = std::move(*place);
    _nodes.Remove(id);
    // Cleared only after the removal, because the caller's id may be a view of this very text.
    node->_id.clear();
    node->_parent = nullptr;
    return node;
}

}
