#include "Coat.h"

#include <algorithm>
#include <cmath>

namespace Morvane::Tools {

namespace {

    using Engine::Vector3;

    float Step(float from, float to, float value)
    {
        const float part = std::clamp((value - from) / (to - from), 0.f, 1.f);
        return part * part * (3 - 2 * part);
    }

    /// 1 in the middle of an egg, 0 outside; the edge is as soft as asked.
    float IsNear(Vector3 point, Vector3 center, Vector3 radii, float softness = 0.35f)
    {
        const Vector3 way = point - center;
        const float distance = Vector3(way.X / radii.X, way.Y / radii.Y, way.Z / radii.Z).Length();
        return 1 - Step(1 - softness, 1 + softness, distance);
    }

    Coat GetHeadCoat(Vector3 point, Vector3 normal)
    {
        const Vector3 side(std::abs(point.X), point.Y, point.Z);
        const float muzzle = IsNear(side, { 0, 1.00f, 0.45f }, { 0.27f, 0.20f, 0.35f }, 0.12f);
        float blaze = normal.Z > 0 ? 1 - Step(0.03f, 0.075f, side.X - 0.05f * (1 - (point.Y - 1.1f) / 0.5f)) : 0;
        blaze *= 1 - Step(1.50f, 1.60f, point.Y);
        const float blush = IsNear(side, { 0.33f, 1.03f, 0.38f }, { 0.10f, 0.07f, 0.2f }, 0.6f) * 0.55f;
        float length = 1 + 0.5f * IsNear(side, { 0.42f, 1.02f, 0.1f }, { 0.2f, 0.2f, 0.3f });
        length *= 1 - 0.72f * IsNear(side, { 0, 1.02f, 0.55f }, { 0.28f, 0.20f, 0.30f });
        length *= 1 - IsNear(side, { 0.205f, 1.205f, 0.45f }, { 0.21f, 0.22f, 0.3f }, 0.25f);
        length *= 1 - IsNear(side, { 0, 1.03f, 0.60f }, { 0.13f, 0.14f, 0.16f }, 0.2f);
        return { std::max(muzzle, blaze), 0, blush, length };
    }

    /// Dark behind, pink within, with short fur there.
    Coat GetEarCoat(Vector3 point, Vector3 normal)
    {
        const Vector3 side(std::abs(point.X), point.Y, point.Z);
        const float inside =
            IsNear(side, { 0.325f, 1.60f, 0.10f }, { 0.115f, 0.16f, 0.2f }, 0.25f) * Step(0.25f, 0.6f, normal.Z);
        return { inside * 0.45f, 0.55f, inside, 0.62f * (1 - 0.75f * inside) };
    }

    float GetSocks(Vector3 point) { return (1 - Step(0.15f, 0.20f, point.Y)) * Step(0.0f, 0.12f, point.Z); }

    Coat GetLegCoat(Vector3 point)
    {
        const float socks = GetSocks(point);
        return { socks, 0, 0, 1 - 0.6f * socks };
    }

    Coat GetBodyCoat(Vector3 point, Vector3 normal)
    {
        const Vector3 side(std::abs(point.X), point.Y, point.Z);
        const float bib = normal.Z > -0.2f ? IsNear(side, { 0, 0.62f, 0.25f }, { 0.20f, 0.34f, 0.35f }, 0.15f) : 0;
        const float socks = GetSocks(point);
        const float length = 1 + 0.6f * IsNear(side, { 0, 0.70f, 0.25f }, { 0.2f, 0.2f, 0.2f });
        return { std::max(bib, socks), 0, 0, length * (1 - 0.6f * socks) };
    }

}

Coat Spot::Paint(Coat coat, Vector3 point) const
{
    float cover = 1;
    if (Radii.X > 0) {
        const Vector3 side(IsSingle ? point.X : -std::abs(point.X), point.Y, point.Z);
        cover = IsNear(ToSpot * (side - Center), {}, Radii, Softness);
    }
    if (Changes == &Coat::Length) {
        coat.Length *= Engine::Lerp(1.f, Amount, cover);
        return coat;
    }
    if (Changes == &Coat::Dark)
        coat.Light *= 1 - cover * Amount; // else what is light would shine through
    coat.*Changes = Engine::Lerp(coat.*Changes, Amount, cover);
    return coat;
}

Coat Spots::GetCoat(Vector3 point) const
{
    Coat coat;
    for (const Spot& spot : All)
        coat = spot.Paint(coat, point);
    return coat;
}

Coat GetCoat(const std::string& surface, Vector3 point, Vector3 normal)
{
    if (surface == "Nose")
        return { 0, 0, 0, 0 };
    if (surface == "Tail")
        return { Step(0.52f, 0.62f, point.Y), 0, 0, 1.5f };
    if (surface == "Head")
        return GetHeadCoat(point, normal);
    if (surface.starts_with("Ear"))
        return GetEarCoat(point, normal);
    if (surface.starts_with("Leg"))
        return GetLegCoat(point);
    return GetBodyCoat(point, normal);
}

}
