/*
 * Answers questions about the posed skin: which triangle a point hits, which corner is nearest,
 * where that corner is and whether something hides it. The usual path is from `Cast` through
 * `GetVertex` to `GetPlace` or `Attach`. `GetBakedMesh` and `Cast` give nothing while switched
 * off; the others do not check.
 */
#include "game/pet/SkinnedMeshHelper.h"

#include "engine/Transform.h"
#include "engine/TypeBuilder.h"

#include <algorithm>
#include <cmath>
#include <span>

namespace Morvane::Game {

REGISTER_TYPE(SkinnedMeshHelper);

void SkinnedMeshHelper::Describe(Engine::TypeBuilder<SkinnedMeshHelper>& type)
{
    type.Field("_skinnedMeshRenderer", &SkinnedMeshHelper::_skinnedMeshRenderer);
}

const std::vector<Engine::Model::Vertex>* SkinnedMeshHelper::GetBakedMesh() const
{
    return IsActiveAndEnabled() ? &_skinnedMeshRenderer->GetVertices() : nullptr;
}

std::optional<Engine::ModelRenderer::Hit> SkinnedMeshHelper::Cast(Engine::Vector2 worldPoint) const
{
    if (!IsActiveAndEnabled())
        return std::nullopt;
    return _skinnedMeshRenderer->Cast(worldPoint);
}

size_t SkinnedMeshHelper::GetVertex(const Engine::ModelRenderer::Hit& hit) const
{
    const auto& skin = _skinnedMeshRenderer->GetVertices();
    // Each triangle has three indices in a row: triangle 4 has those from 12 to 14.
    const auto corners = std::span(_skinnedMeshRenderer->GetModel()->Indices).subspan(size_t(hit.Triangle) * 3, 3);
    return *std::ranges::min_element(
        corners, {}, [&](uint32_t corner) { return (skin[corner].Position - hit.Point).SquaredLength(); });
}

SkinnedMeshHelper::Place SkinnedMeshHelper::GetPlace(size_t vertex) const
{
    const auto& corner = _skinnedMeshRenderer->GetVertices()[vertex];
    return { _skinnedMeshRenderer->ToWorld(corner.Position), corner.Normal };
}

bool SkinnedMeshHelper::IsCovered(size_t vertex) const
{
    // The ray also hits the skin around the corner itself, so a hit must be clearly nearer to the
    // eye. With the corner 5 away, a hit at 4.95 leaves it free and one at 4.8 covers it.
    constexpr float Before = 0.12f;
    const auto& body = *_skinnedMeshRenderer;
    const Engine::Vector3 corner = body.GetVertices()[vertex].Position;
    const Engine::Vector3 eye = body.GetModel()->Camera.GetEye();
    const auto hit = body.Cast(body.ToWorld(corner).Flat());
    return hit && (hit->Point - eye).Length() < (corner - eye).Length() - Before;
}

void SkinnedMeshHelper::Attach(Engine::Transform& transform, size_t vertex) const
{
    const auto [position, normal] = GetPlace(vertex);
    const float up = normal.Y - std::max(normal.Z, 0.f); // on the front it hangs down
    // A normal straight up gives 0 degrees, one along positive X gives -90, and one straight at
    // the player makes `up` -1 and so half a turn.
    const float degrees = std::atan2(-normal.X, up) / Engine::DegreesToRadians;
    transform.SetPosition(position);
    transform.SetRotation(Engine::Quaternion::FromEuler({ 0, 0, degrees }));
}

}
