#pragma once

#include "core/state/nodes/Node.h"

#include <concepts>
#include <cstdint>
#include <optional>
#include <string>

namespace Morvane::Core {

/// The types that a save tree holds as they are; everything else is made of these.
template <class T>
concept SaveValue = std::same_as<T, bool> || std::same_as<T, int32_t> || std::same_as<T, int64_t> ||
    std::same_as<T, float> || std::same_as<T, std::string>;

/// A leaf of the save tree.
template <SaveValue T>
class ValueNode final : public Node {
public:
    explicit ValueNode(T value)
        : Value(std::move(value))
    {
    }

    static constexpr std::string_view ClassName = "ValueNode";
    std::string_view GetClassName() const override { return ClassName; }
    std::unique_ptr<Node> Clone() const override { return std::make_unique<ValueNode>(Value); }

    T Value;
};

/// "NaN", "Infinity" and "-Infinity": a file holds such floats as text.
std::optional<float> ReadFloatName(std::string_view text);

/// None when the node holds something else.
template <SaveValue T>
std::optional<T> ReadValue(const Node& node)
{
    if (const auto* value = dynamic_cast<const ValueNode<T>*>(&node))
        return value->Value;
    if constexpr (std::same_as<T, float>)
        if (const auto* text = dynamic_cast<const ValueNode<std::string>*>(&node))
            return ReadFloatName(text->Value);
    return {};
}

}
