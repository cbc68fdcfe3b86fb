/*
 * Treats a body as distances to eggs. A surface blends the distances to its eggs in the order they
 * were added, and its normals and bone weights follow from the same estimate. Shape takes the
 * nearest of the surfaces that may shade each other, and works out openness from short probes
 * along the normal and a walk towards a lamp. No result is kept, so each openness costs about
 * thirty such distances.
 */
#include "Shape.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace Morvane::Tools {

namespace {

    // Where both are equally far, the result sinks by a quarter of the width: 0.1 for a width of
    // 0.4. Once they differ by the width or more, the smaller one stands alone.
    float FlowTogether(float a, float b, float width)
    {
        if (width <= 0)
            return std::min(a, b);
        const float overlap = std::max(width - std::abs(a - b), 0.f) / width;
        return std::min(a, b) - overlap * overlap * width * 0.25f;
    }

    // An estimate that is exact for a ball: with radius 2 and a point 3 from the center, 1.5 * 0.5
    // / 0.75 = 1. In the center itself there is no slope to divide by, so the smallest radius
    // answers.
    float GetEggDistance(Vector3 point, Vector3 radii)
    {
        const Vector3 scaled { point.X / radii.X, point.Y / radii.Y, point.Z / radii.Z };
        const float far = scaled.Length();
        const float steep = Vector3(scaled.X / radii.X, scaled.Y / radii.Y, scaled.Z / radii.Z).Length();
        return steep < 1e-6f ? -std::min({ radii.X, radii.Y, radii.Z }) : far * (far - 1) / steep;
    }

}

// Works in one direction: "EarLeftTip" becomes "EarRightTip", but a name with "Right" comes back
// unchanged.
std::string GetTwin(const std::string& name)
{
    const size_t left = name.find("Left");
    return left == std::string::npos ? name : name.substr(0, left) + "Right" + name.substr(left + 4);
}

// Inverted once here, so that each query only has to turn its point.
void Surface::Add(const Egg& egg) { _eggs.push_back({ egg, Engine::Quaternion::FromEuler(egg.Turn).Inverse() }); }

float Surface::GetDistance(Vector3 point) const
{
    // Also the answer of a surface without eggs, which is then too far away to shade anything.
    constexpr float Nowhere = 1e9f;
    float distance = Nowhere;
    for (const auto& [egg, toEgg] : _eggs)
        distance = FlowTogether(
            distance, GetEggDistance(toEgg * (point - egg.Center), egg.Radii), distance == Nowhere ? 0 : egg.Blend);
    return distance;
}

Vector3 Surface::GetNormal(Vector3 point) const
{
    // The difference is not divided by the step, since normalizing removes the scale.
    constexpr float Step = 0.004f;
    const auto climb = [&](Vector3 way) { return GetDistance(point + way) - GetDistance(point - way); };
    return Vector3(climb({ Step, 0, 0 }), climb({ 0, Step, 0 }), climb({ 0, 0, Step })).Normalized();
}

Skin Surface::GetSkin(Vector3 point) const
{
    constexpr float Softness = 0.035f;
    // One slot for each bone, so bone numbers must stay below 256. Of several eggs on the same
    // bone the nearest counts; they don't add up.
    std::array<float, 256> pulls {};
    for (const auto& [egg, toEgg] : _eggs) {
        const float distance = GetEggDistance(toEgg * (point - egg.Center), egg.Radii);
        auto& pull = pulls[size_t(egg.Moves)];
        pull = std::max(pull, std::exp(-std::max(distance, 0.f) / Softness));
    }
    Skin skin;
    float sum = 0;
    for (size_t i = 0; i < skin.Bones.size(); ++i) {
        auto* strongest = std::ranges::max_element(pulls);
        skin.Bones[i] = uint8_t(strongest - pulls.begin());
        skin.Weights[i] = *strongest;
        // Emptied, so that the next round finds the next strongest. With fewer than four bones the
        // rest get weight 0.
        sum += std::exchange(*strongest, 0);
    }
    // The pull falls to about a third with each 0.035 of distance, so this is meant for points on
    // or near the surface; far away the sum would reach 0.
    for (float& weight : skin.Weights)
        weight /= sum;
    return skin;
}

void Surface::GetBounds(Vector3& low, Vector3& high) const
{
    low = Vector3::One() * 1e9f;
    high = -low;
    for (const auto& [egg, toEgg] : _eggs) {
        // The largest radius in all directions holds for any turn, at the price of a roomier box.
        const float reach = std::max({ egg.Radii.X, egg.Radii.Y, egg.Radii.Z });
        const auto& [x, y, z] = egg.Center;
        low = { std::min(low.X, x - reach), std::min(low.Y, y - reach), std::min(low.Z, z - reach) };
        high = { std::max(high.X, x + reach), std::max(high.Y, y + reach), std::max(high.Z, z + reach) };
    }
}

float Shape::GetDistance(const Surface& surface, Vector3 point) const
{
    float distance = surface.GetDistance(point);
    // A lifted surface is shaded by itself alone. A hidden one shades no other, but is shaded by
    // the rest.
    for (const auto& other : Surfaces)
        if (!surface.IsLifted && !other.IsLifted && !other.IsHidden)
            distance = std::min(distance, other.GetDistance(point));
    return distance;
}

Coat Shape::GetCoat(const Surface& surface, Vector3 point) const
{
    // The first match decides. Spots for "EarLeft" serve "EarRight" too, and a surface without any
    // gets a coat of length 0.
    for (const Spots& spots : Coats)
        if (surface.Name == spots.Surface || surface.Name == GetTwin(spots.Surface))
            return spots.GetCoat(point);
    return { 0, 0, 0, 0 };
}

float Shape::GetOpenness(const Surface& surface, Vector3 point, Vector3 normal) const
{
    constexpr int Probes = 5;
    constexpr float Reach = 0.30f;
    constexpr float FloorWeight = 0.18f; // the floor counts weakly, else white paws look dirty
    float closed = 0;
    float sum = 0;
    float scale = 1;
    // Heights run from 0.06 to 0.30, and nearer ones weigh more. If the second, at 0.12, finds
    // only 0.06 free, it adds 0.5 * 0.75 to what is closed.
    for (int i = 1; i <= Probes; ++i, scale *= 0.75f) {
        const float height = Reach * float(i) / Probes;
        const Vector3 at = point + normal * (height + 0.01f);
        const float free = std::min(GetDistance(surface, at), std::max(at.Y, 0.f) + FloorWeight);
        closed += std::max(height - free, 0.f) / height * scale;
        sum += scale;
    }
    // Starts off the surface, so that the skin around the point doesn't shade it at once. Full
    // shade still leaves 0.45 of the openness.
    const float light = GetLight(surface, point + normal * 0.08f, Vector3(-0.4f, 0.9f, 0.7f).Normalized());
    return std::clamp(1 - closed / sum, 0.f, 1.f) * (0.45f + 0.55f * light);
}

/// How much of a soft lamp a point sees.
float Shape::GetLight(const Surface& surface, Vector3 point, Vector3 toLamp) const
{
    constexpr float Softness = 0.45f;
    float seen = 1;
    // The narrowest place on the way decides. At 0.6 from the start, 0.27 of free space counts as
    // full light, and a ray that just touches a surface gets half.
    for (float way = 0.06f; way < 1.6f; way += 0.06f)
        seen = std::min(seen, 0.5f + 0.5f * GetDistance(surface, point + toLamp * way) / (way * Softness));
    return std::clamp(seen, 0.f, 1.f);
}

}
