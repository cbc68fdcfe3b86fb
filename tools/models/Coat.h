#pragma once

#include "engine/Quaternion.h"
#include "engine/Vector.h"

#include <string>
#include <vector>

namespace Morvane::Tools {

/// How light, dark and pink the fur is, and how long, at a place of the resting pet.
struct Coat {
    float Light = 0;
    float Dark = 0;
    float Pink = 0;
    float Length = 1;
};

/// Changes the coat around a place, most of all in its middle, or everywhere if it has no size.
struct Spot {
    Coat Paint(Coat coat, Engine::Vector3 point) const;

    float Coat::* Changes = &Coat::Light;
    float Amount = 1;
    Engine::Vector3 Center;
    Engine::Vector3 Radii;
    Engine::Quaternion ToSpot;
    float Softness = 0.35f; ///< of the edge
    bool IsSingle = false; ///< has no twin on the other side
};

/// The spots of one surface. Each is painted over those before it.
struct Spots {
    Coat GetCoat(Engine::Vector3 point) const;

    std::string Surface;
    std::vector<Spot> All;
};

}
