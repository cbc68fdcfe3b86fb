#pragma once

#include "engine/Vector.h"

#include <string>

namespace Morvane::Tools {

/// How light, dark and pink the fur is, and how long, at a place of the resting pet.
struct Coat {
    float Light = 0;
    float Dark = 0;
    float Pink = 0;
    float Length = 1;
};

Coat GetCoat(const std::string& surface, Engine::Vector3 point, Engine::Vector3 normal);

}
