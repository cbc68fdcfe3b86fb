#pragma once

#include "engine/Asset.h"
#include "engine/Color.h"

namespace Morvane::Engine {

template <class T>
class TypeBuilder;

/// The look of a text: size, colours, outline. Lengths are in stage units.
class TextStyle final : public Asset {
public:
    static void Describe(TypeBuilder<TextStyle>& type);

    float Size = 42;
    /// The face runs from one colour at the top of the capitals to the other on the base line.
    Color Top;
    Color Bottom;
    Color Outline;
    float OutlineWidth = 0;
    /// How far the outline reaches down like a thick edge.
    float Drop = 0;
    /// Added between characters.
    float Tracking = 0;
    /// Growth of each stroke on both sides, as a part of the size.
    float Weight = 0.03f;
};

}
