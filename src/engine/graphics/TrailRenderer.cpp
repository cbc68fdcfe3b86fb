/*
 * Remembers where its object has been and draws quads between those places. OnLateUpdate ages the
 * points, drops the old ones and adds the new place at the end, so they stay in order of age; Fill
 * joins neighbours by the edges that GetEdges finds.
 */
#include "engine/graphics/TrailRenderer.h"

#include "engine/Clock.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"

#include <algorithm>

namespace Morvane::Engine {

REGISTER_TYPE(TrailRenderer);

void TrailRenderer::Describe(TypeBuilder<TrailRenderer>& type)
{
    type.Base<Renderer>()
        .Field("picture", &TrailRenderer::_picture)
        .Field("time", &TrailRenderer::_time)
        .Field("width", &TrailRenderer::_width);
}

void TrailRenderer::OnDisabled()
{
    Renderer::OnDisabled();
    // Without this, the ribbon would stretch from the old place to the new one when the object is
    // enabled again.
    _place.reset();
    _points.clear();
}

void TrailRenderer::OnLateUpdate()
{
    const Vector2 place = GetTransform().GetPosition().Flat();
    const Vector2 before = std::exchange(_place, place).value_or(place);
    if (place == before && _points.empty())
        return;
    for (Point& point : _points)
        point.Age += Clock::GetDelta();
    std::erase_if(_points, [this](const Point& point) { return point.Age >= _time; });
    if (place != before) {
        // A ribbon needs two points. The place the object has just left becomes the first, already
        // one frame old.
        if (_points.empty())
            _points.push_back({ before, Clock::GetDelta() });
        _points.push_back({ place });
    }
    MarkChanged();
}

std::pair<Vertex, Vertex> TrailRenderer::GetEdges(size_t point, const Color& tint) const
{
    const Vector2 before = _points[point > 0 ? point - 1 : 0].Place;
    const Vector2 after = _points[std::min(point + 1, _points.size() - 1)].Place;
    // The direction runs between both neighbours, so adjoining pieces share an edge. The lower
    // bound keeps equal places from dividing by zero.
    const Vector2 way = (after - before) / std::max((after - before).Length(), 1e-6f);
    // At age 0.1 of 0.3 seconds 2/3 are left, and a width of 0.3 reaches 0.1 to each side.
    const float left = std::max(0.f, 1 - _points[point].Age / _time);
    const Vector2 side = Vector2 { -way.Y, way.X } * (_width / 2 * left);
    const uint32_t color = PackColor(tint.WithAlpha(tint.A * left));
    const Rect texture = _picture ? _picture->TextureArea : Rect();
    const float along = texture.X + texture.Width * left;
    return { { _points[point].Place + side, { along, texture.Y }, color },
        { _points[point].Place - side, { along, texture.GetYMax() }, color } };
}

void TrailRenderer::Fill(Mesh& mesh, const Matrix&, const Color& tint)
{
    const Ref<Texture> texture = _picture ? _picture->Texture.get() : nullptr;
    for (size_t i = 1; i < _points.size(); ++i) {
        const auto [left, right] = GetEdges(i - 1, tint);
        const auto [nextLeft, nextRight] = GetEdges(i, tint);
        mesh.AddFan(texture, std::array { left, nextLeft, nextRight, right });
    }
}

}
