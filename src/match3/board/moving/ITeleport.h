#pragma once

#include "engine/Ref.h"

namespace Morvane::Match3 {

class CellComponent;

/// Lets chips that would fall out of one cell come out in another.
class ITeleport {
public:
    virtual ~ITeleport() = default;

    virtual Engine::Ref<CellComponent> GetSourceCell() const = 0;
    virtual Engine::Ref<CellComponent> GetTargetCell() const = 0;
};

}
