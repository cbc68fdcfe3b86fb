#pragma once

#include "core/util/KeyValueList.h"
#include "engine/RectInt.h"
#include "engine/content/FieldValue.h"

#include <string>
#include <vector>

namespace Morvane::Match3 {

class SketchedLayout;

/// What lies below and above the chips of a board's sketch. Grass and ice are drawn like the board itself; a `.` is a
/// cell without them.
struct LayersSketch {
    /// Covers a rectangle until so many chips have been collected for it.
    struct Blanket {
        static void Describe(Engine::TypeBuilder<Blanket>& type);

        std::string Chips; ///< name of their tag
        int Count = 1;
        Engine::RectInt Area;
    };

    static void Describe(Engine::TypeBuilder<LayersSketch>& type);

    /// On a board that is so high. Throws when a drawing does not fit.
    void AddTo(SketchedLayout& layout, int height) const;

    std::vector<std::string> Grass; ///< how many layers, as a digit
    std::vector<std::string> Ice; ///< `*`
    Core::KeyValueList<std::string, Engine::Vector2Int> Toys {}; ///< below the grass, by their lower left cells
    bool AreToysMoved = false; ///< to other places below the grass each time
    std::vector<Blanket> Blankets {}; ///< the first ones get their chips first
};

}
