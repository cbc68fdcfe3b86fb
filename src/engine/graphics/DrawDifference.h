#pragma once

#include "engine/RectInt.h"
#include "engine/graphics/DrawList.h"

#include <optional>
#include <span>
#include <vector>

namespace Morvane::Engine {

/// The parts of the window, in pixels from the upper left corner, in which these batches of the second picture can look
/// different from those of the first, and where bodies are said to. None when so much is different that all must be
/// drawn.
std::optional<std::vector<RectInt>> FindDifference(const DrawList& before,
    std::span<const DrawList::Batch> batchesBefore, const DrawList& after,
    std::span<const DrawList::Batch> batchesAfter, Vector2Int windowSize, std::span<const RectInt> bodies);

/// The same parts of the window with no pixel in two of them; all of it when they are large.
std::vector<RectInt> JoinAreas(std::span<const RectInt> areas, Vector2Int windowSize);

/// What of a batch is needed to fill such a part: from the first to the last triangle that touches it.
DrawList::Batch CutToArea(
    const DrawList& list, const DrawList::Batch& batch, const RectInt& area, Vector2Int windowSize);

}
