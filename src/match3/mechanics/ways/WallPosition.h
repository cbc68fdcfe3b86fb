#pragma once

#include "engine/Vector.h"

namespace Morvane::Match3 {

/// The edge between two cells, whichever comes first.
struct WallPosition {
    Engine::Vector2Int First;
    Engine::Vector2Int Second;

    bool operator==(const WallPosition& other) const
    {
        return (First == other.First && Second == other.Second) || (First == other.Second && Second == other.First);
    }
};

}
