/*
 * Ties an object to the vertex nearest to `_place` at the start, then moves it with that vertex in
 * each late update.
 */
#include "game/pet/SkinPoint.h"

#include "engine/Transform.h"
#include "engine/TypeBuilder.h"

#include <algorithm>

namespace Morvane::Game {

REGISTER_TYPE(SkinPoint);

void SkinPoint::Describe(Engine::TypeBuilder<SkinPoint>& type)
{
    type.Field("_body", &SkinPoint::_body)
        .Field("_place", &SkinPoint::_place)
        .Field("_above", &SkinPoint::_above)
        .Field("_distance", &SkinPoint::_distance);
}

void SkinPoint::OnStart()
{
    const auto& vertices = _body->GetModel()->Vertices;
    // The search needs a model with at least one vertex, as the result is read unchecked.
    const auto nearest = std::ranges::min_element(
        vertices, {}, [this](const auto& vertex) { return (vertex.Position - _place).Length(); });
    _vertex = size_t(nearest - vertices.begin());
    _offset = _place - nearest->Position;
    Follow();
}

bool SkinPoint::IsTurnedAway() const
{
    // Sides seen nearly edge-on count as turned away too.
    constexpr float Aside = 0.1f;
    return _body->GetVertices()[_vertex].Normal.Z < Aside;
}

void SkinPoint::Follow()
{
    auto place = GetPlace();
    if (_above)
        place.Y = std::min(place.Y, _above->GetPlace().Y - _distance);
    GetTransform().SetPosition(_body->ToWorld(place));
}

}
