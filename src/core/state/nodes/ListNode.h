/*
 * Declares a list node with typed access by position. Reading goes through GetNode, which checks
 * the index first and the class second, so the two mistakes give different errors. Writing a value
 * reuses a value node of the same type or puts a new node in its place.
 */
#pragma once

#include "core/state/nodes/DictionaryNode.h"

#include <memory>
#include <vector>

namespace Morvane::Core {

/// A list of the save tree. Positions outside it throw an IndexOutOfRangeError.
class ListNode final : public Node {
public:
    static constexpr std::string_view ClassName = "ListNode";
    std::string_view GetClassName() const override { return ClassName; }
    std::unique_ptr<Node> Clone() const override;

    int GetCount() const { return int(_nodes.size()); }
    // With 3 nodes, 0 to 2 are inside, while -1 and 3 are not.
    bool Contains(int index) const { return index >= 0 && index < GetCount(); }
    auto begin() const { return _nodes.begin(); }
    auto end() const { return _nodes.end(); }

    /// Throws an InvalidOperationError for a node of another class.
    template <class T = Node>
    T& GetNode(int index) const;
    DictionaryNode& GetDictionary(int index) const { return GetNode<DictionaryNode>(index); }
    ListNode& GetList(int index) const { return GetNode<ListNode>(index); }
    // Throws for a position outside the list instead of calling it null.
    bool IsNull(int index) const { return dynamic_cast<NullNode*>(&GetNode(index)); }
    template <SaveValue T>
    T GetValue(int index) const;

    Node& AddNode(std::unique_ptr<Node> node);
    DictionaryNode& AddDictionary();
    ListNode& AddList();
    void AddNull() { AddNode(std::make_unique<NullNode>()); }
    template <SaveValue T>
    void AddValue(T value)
    {
        AddNode(std::make_unique<ValueNode<T>>(std::move(value)));
    }

    Node& SetNode(int index, std::unique_ptr<Node> node);
    /// A value of the same type is changed in place.
    template <SaveValue T>
    void SetValue(int index, T value);
    /// Gives the node away; later ones move down.
    std::unique_ptr<Node> RemoveNode(int index);

private:
    std::unique_ptr<Node> Attach(std::unique_ptr<Node> node);
    void CheckIndex(int index) const;
    [[noreturn]] static void ThrowWrongClass(int index, const Node& node, std::string_view wanted);

    // Holds no null pointers; an empty value is a NullNode.
    std::vector<std::unique_ptr<Node>> _nodes;
};

// The list is const here but the node is not: callers can change what they get.
template <class T>
T& ListNode::GetNode(int index) const
{
    CheckIndex(index);
    Node& node = *_nodes[size_t(index)];
    auto* found = dynamic_cast<T*>(&node);
    if (!found)
        ThrowWrongClass(index, node, T::ClassName);
    return *found;
}

template <SaveValue T>
T ListNode::GetValue(int index) const
{
    const Node& node = GetNode(index);
    auto value = ReadValue<T>(node);
    // An empty result means that the node can't be read as this type, and the error names both
    // classes.
    if (!value)
        ThrowWrongClass(index, node, ValueNode<T>::ClassName);
    return *std::move(value);
}

// References to the node stay good only when the type matches. Setting a text where a number stood
// destroys the number's node.
template <SaveValue T>
void ListNode::SetValue(int index, T value)
{
    if (auto* present = dynamic_cast<ValueNode<T>*>(&GetNode(index)))
        present->Value = std::move(value);
    else
        SetNode(index, std::make_unique<ValueNode<T>>(std::move(value)));
}

}
