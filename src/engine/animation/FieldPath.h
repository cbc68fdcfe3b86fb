#pragma once

#include <string>
#include <string_view>

namespace Morvane::Engine {

/// Names what a clip moves, seen from the object that plays it: "Leaf:Transform.position.x" belongs to a child,
/// "SpriteRenderer.color" to the object itself. "SceneObject.active" switches an object.
struct FieldPath {
    static constexpr int WholeField = -1;

    /// Throws a FormatError when the text names no field.
    static FieldPath Parse(std::string_view text);
    std::string GetText() const;

    bool operator==(const FieldPath&) const = default;

    std::string Object; ///< names of children, "Door/Leaf"; empty for the object itself
    std::string Component;
    std::string Field;
    int Part = WholeField; ///< which number of a vector, rotation or colour
};

}
