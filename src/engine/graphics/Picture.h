#pragma once

#include "engine/Asset.h"
#include "engine/Rect.h"
#include "engine/graphics/Margins.h"
#include "engine/graphics/Texture.h"

#include <memory>
#include <vector>

namespace Morvane::Engine {

/// A picture of the atlas. It has its natural size on the stage, however many pixels it has.
class Picture final : public Asset {
public:
    std::shared_ptr<Engine::Texture> Texture;
    Rect TextureArea; ///< in fractions from the upper left corner
    /// In place of the one texture, side by side from the left: of a wide room only what is seen is read.
    std::vector<std::shared_ptr<Engine::Texture>> Strips;
    Vector2 Size; ///< in stage units
    Vector2 Pivot { 0.5f, 0.5f }; ///< the point it is placed by, as fractions from the lower left corner
    Margins Borders; ///< what keeps its shape when the picture is stretched, in stage units
};

}
