#pragma once

#include "engine/Event.h"
#include "engine/Vector.h"

namespace Morvane::Match3 {

/// The walls between cells, as falling and moving chips meet them.
class IWalls {
public:
    virtual ~IWalls() = default;

    /// Between two neighbours, in either order.
    virtual bool HasWall(Engine::Vector2Int first, Engine::Vector2Int second) const = 0;

    /// A wall has come or gone.
    Engine::Event<> Changed;
};

}
