#pragma once

#include "engine/graphics/SortedPart.h"

namespace Morvane::Engine {

/// Keeps all renderers below it together: they sort among themselves, and take their common place as one.
class SortingGroup final : public SortedPart {
public:
    Kind GetKind() const override { return Kind::SortingGroup; }
};

}
