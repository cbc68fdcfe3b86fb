#pragma once

#include "engine/Color.h"
#include "engine/content/FieldValue.h"

#include <utility>
#include <vector>

namespace Morvane::Core {

/// Colours that blend into each other. In content: [ [0, "#FFFFFF"], [1, "#EE5A5000"] ].
class ColorGradient {
public:
    /// White without keys.
    Engine::Color Evaluate(float time) const;

private:
    friend struct Engine::FieldValue<ColorGradient>;

    std::vector<std::pair<float, Engine::Color>> _keys; ///< in the order of their times
};

}

template <>
struct Morvane::Engine::FieldValue<Morvane::Core::ColorGradient> {
    static void Read(Core::ColorGradient& into, const ContentValue& value, ContentReader& reader);
    static void Redirect(Core::ColorGradient&, const CloneMap&) { }
};
