#pragma once

#include "engine/Vector.h"

#include <optional>

namespace Morvane::Game {

/// The front paws of a pet that plays: the one on the toy's side reaches for it and bats at it.
class PetPaws final {
public:
    /// `toy` is seen from the pet's feet; none when there is nothing to catch. Less eager paws stay lower.
    void Move(std::optional<Engine::Vector2> toy, float eagerness, float seconds);

    /// Degrees, from the resting pose.
    Engine::Vector3 GetLeft() const { return _left; }
    Engine::Vector3 GetRight() const { return _right; }

private:
    float _time = 0;
    Engine::Vector3 _left;
    Engine::Vector3 _right;
};

}
