#include "game/pet/PetPaws.h"

#include "engine/Quaternion.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace Morvane::Game {

namespace {

    constexpr Engine::Vector2 Shoulder { 0.17f, 0.52f }; ///< the right one, above the feet
    constexpr float Distance = 0.5f; ///< at which the toy is held before the pet
    constexpr float BatsPerSecond = 2.6f;
    constexpr float Haste = 12;

    /// How a leg is turned that points at the toy.
    Engine::Vector3 PointAt(Engine::Vector2 toy, float shoulderX)
    {
        const float up = std::atan2(toy.Y - Shoulder.Y, Distance) / Engine::DegreesToRadians;
        const float aside = std::atan2(toy.X - shoulderX, Distance) / Engine::DegreesToRadians;
        return { -std::clamp(80 + up, 20.f, 112.f), 0, std::clamp(aside, -40.f, 40.f) };
    }

}

void PetPaws::Move(std::optional<Engine::Vector2> toy, float eagerness, float seconds)
{
    _time += seconds;
    const float bat = 0.8f + 0.2f * std::sin(2 * std::numbers::pi_v<float> * BatsPerSecond * _time);
    const auto follow = [&](Engine::Vector3& paw, float side) {
        const bool isReaching = toy && toy->X * side > 0;
        const auto wish = isReaching ? PointAt(*toy, Shoulder.X * side) * (eagerness * bat) : Engine::Vector3();
        paw += (wish - paw) * (1 - std::exp(-seconds * Haste));
    };
    follow(_left, -1);
    follow(_right, 1);
}

}
