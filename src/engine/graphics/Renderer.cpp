/*
 * Keeps the triangles of a renderer and fills them anew only when something they depend on has
 * changed. Derived classes report their own changes with `MarkChanged`; moves of the object and
 * changes of the display are noticed by their versions.
 */
#include "engine/graphics/Renderer.h"

#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/Display.h"

namespace Morvane::Engine {

void Renderer::Describe(TypeBuilder<Renderer>& type)
{
    type.Base<SortedPart>().Field("color", &Renderer::_color).Field("touchable", &Renderer::_isTouchable);
}

void Renderer::SetColor(Color color)
{
    if (color == _color)
        return;
    _color = color;
    MarkChanged();
}

void Renderer::OnFieldsChanged()
{
    SortedPart::OnFieldsChanged();
    MarkChanged();
}

Rect Renderer::GetBounds() const
{
    const Matrix& place = GetTransform().GetMatrix();
    // Starts inside out, so that the first corner sets both ends. All four corners are needed, as
    // the object may be turned.
    Vector2 min { INFINITY, INFINITY };
    Vector2 max = -min;
    for (const Vector2 corner : Quad(GetArea()).Corners) {
        const Vector3 point = place.Point(corner);
        min = { std::min(min.X, point.X), std::min(min.Y, point.Y) };
        max = { std::max(max.X, point.X), std::max(max.Y, point.Y) };
    }
    return Rect::Between(min, max);
}

bool Renderer::Contains(Vector2 worldPoint) const
{
    const Matrix& place = GetTransform().GetMatrix();
    // The point has no depth of its own, so it takes the object's before it is brought into the
    // object's space.
    return GetArea().Contains(place.Inverse().Point({ worldPoint, place.Position.Z }).Flat());
}

const Mesh& Renderer::GetMesh(float alpha)
{
    const uint32_t version = GetTransform().GetVersion() + Display::GetVersion();
    if (_isChanged || version != _meshVersion || alpha != _meshAlpha) {
        _isChanged = false;
        _meshVersion = version;
        _meshAlpha = alpha;
        _mesh.Clear();
        // A colour with an alpha of 0.5 in groups of 0.5 is drawn with 0.25. At 0 the mesh stays
        // empty, as it has been cleared already.
        const Color tint = _color.WithAlpha(_color.A * alpha);
        if (tint.A > 0)
            Fill(_mesh, GetTransform().GetMatrix(), tint);
    }
    return _mesh;
}

}
