#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <utility>

namespace Morvane::Core {

/// A part of the save tree: a dictionary, a list, a value or a null. It belongs to the container that holds it.
class Node {
public:
    virtual ~Node() = default;
    Node(const Node&) = delete;

    static constexpr std::string_view ClassName = "Node";
    /// As it appears in error texts.
    virtual std::string_view GetClassName() const = 0;

    /// With everything below it, outside any container.
    virtual std::unique_ptr<Node> Clone() const = 0;

    /// The key in the dictionary that holds the node; lists give none.
    const std::string& GetId() const { return _id; }
    /// The container that holds the node.
    Node* GetParent() const { return _parent; }

protected:
    explicit Node(std::string id = {})
        : _id(std::move(id))
    {
    }

private:
    friend class DictionaryNode;
    friend class ListNode;

    std::string _id;
    Node* _parent = nullptr;
};

/// Stands for a value that is none.
class NullNode final : public Node {
public:
    static constexpr std::string_view ClassName = "NullNode";
    std::string_view GetClassName() const override { return ClassName; }
    std::unique_ptr<Node> Clone() const override { return std::make_unique<NullNode>(); }
};

}
