#pragma once

#include "core/state/nodes/ValueNode.h"
#include "engine/OrderedMap.h"

#include <memory>
#include <string>
#include <string_view>
#include <type_traits>

namespace Morvane::Core {

class ListNode;

/// An object of the save tree: nodes under text keys, in the order of an `OrderedMap`.
class DictionaryNode final : public Node {
public:
    explicit DictionaryNode(std::string id = {})
        : Node(std::move(id))
    {
    }

    static constexpr std::string_view ClassName = "DictionaryNode";
    std::string_view GetClassName() const override { return ClassName; }
    std::unique_ptr<Node> Clone() const override;

    size_t GetCount() const { return _nodes.GetCount(); }
    bool Contains(std::string_view id) const { return _nodes.Contains(id); }
    /// Pairs of key and node.
    auto begin() const { return _nodes.begin(); }
    auto end() const { return _nodes.end(); }

    /// Throws a KeyNotFoundError without the key, and an InvalidOperationError for a node of another class.
    template <class T = Node>
    T& GetNode(std::string_view id) const;
    /// None without the key; throws an InvalidOperationError for a node of another class.
    template <class T = Node>
    T* FindNode(std::string_view id) const;
    DictionaryNode& GetDictionary(std::string_view id) const { return GetNode<DictionaryNode>(id); }
    ListNode& GetList(std::string_view id) const;
    bool IsNull(std::string_view id) const { return dynamic_cast<NullNode*>(&GetNode(id)); }

    /// Throws like `GetNode`.
    template <SaveValue T>
    T GetValue(std::string_view id) const;
    /// The default stands in for a missing key only.
    template <SaveValue T>
    T GetValue(std::string_view id, const std::type_identity_t<T>& defaultValue) const;

    /// Replaces what stands under the key, which keeps its place.
    Node& SetNode(std::string_view id, std::unique_ptr<Node> node);
    DictionaryNode& SetDictionary(std::string_view id);
    ListNode& SetList(std::string_view id);
    void SetNull(std::string_view id) { SetNode(id, std::make_unique<NullNode>()); }
    /// A value of the same type is changed in place.
    template <SaveValue T>
    void SetValue(std::string_view id, T value);

    /// Gives the node away, so that it can be put elsewhere; none without the key.
    std::unique_ptr<Node> RemoveNode(std::string_view id);

private:
    Node* Find(std::string_view id) const;
    [[noreturn]] static void ThrowMissing(std::string_view id);
    [[noreturn]] static void ThrowWrongClass(const Node& node, std::string_view wanted);

    Engine::OrderedMap<std::string, std::unique_ptr<Node>> _nodes;
};

template <class T>
T* DictionaryNode::FindNode(std::string_view id) const
{
    Node* node = Find(id);
    auto* found = dynamic_cast<T*>(node);
    if (node && !found)
        ThrowWrongClass(*node, T::ClassName);
    return found;
}

template <class T>
T& DictionaryNode::GetNode(std::string_view id) const
{
    T* found = FindNode<T>(id);
    if (!found)
        ThrowMissing(id);
    return *found;
}

template <SaveValue T>
T DictionaryNode::GetValue(std::string_view id) const
{
    const Node& node = GetNode(id);
    auto value = ReadValue<T>(node);
    if (!value)
        ThrowWrongClass(node, ValueNode<T>::ClassName);
    return *std::move(value);
}

template <SaveValue T>
T DictionaryNode::GetValue(std::string_view id, const std::type_identity_t<T>& defaultValue) const
{
    return Contains(id) ? GetValue<T>(id) : defaultValue;
}

template <SaveValue T>
void DictionaryNode::SetValue(std::string_view id, T value)
{
    if (auto* present = dynamic_cast<ValueNode<T>*>(Find(id)))
        present->Value = std::move(value);
    else
        SetNode(id, std::make_unique<ValueNode<T>>(std::move(value)));
}

}
