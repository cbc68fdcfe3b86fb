/*
 * Draws a picture around its pivot, in world units, flipped and repeated at the sides if asked.
 * `GetArea` and `Fill` both start from `GetSize`, but handle flips in two ways that must agree:
 * one mirrors the pivot, the other the axes. Setters mark the mesh as changed, so that it is
 * filled again when next drawn.
 */
#include "engine/graphics/SpriteRenderer.h"

#include "engine/TypeBuilder.h"
#include "engine/graphics/Display.h"
#include "engine/graphics/PictureShape.h"

namespace Morvane::Engine {

REGISTER_TYPE(SpriteRenderer);

void SpriteRenderer::Describe(TypeBuilder<SpriteRenderer>& type)
{
    type.Base<Renderer>()
        .Field("picture", &SpriteRenderer::_picture)
        .Field("size", &SpriteRenderer::_size)
        .Field("flipX", &SpriteRenderer::_isFlippedX)
        .Field("flipY", &SpriteRenderer::_isFlippedY);
}

void SpriteRenderer::SetPicture(AssetRef<Picture> picture)
{
    if (picture == _picture)
        return;
    _picture = std::move(picture);
    MarkChanged();
}

Vector2 SpriteRenderer::GetSize() const
{
    const Vector2 natural = _picture ? _picture->Size / Display::StageUnitsPerWorldUnit : Vector2();
    return { _size.X != 0 ? _size.X : natural.X, _size.Y != 0 ? _size.Y : natural.Y };
}

void SpriteRenderer::SetSize(Vector2 size)
{
    _size = size;
    MarkChanged();
}

void SpriteRenderer::SetMirrorImages(int count)
{
    // `ScreenCover` sets this in every late update, so an equal count must not have the mesh
    // filled again.
    if (std::exchange(_mirrorImages, count) != count)
        MarkChanged();
}

Rect SpriteRenderer::GetArea() const
{
    const Vector2 size = GetSize();
    const Vector2 pivot = _picture ? _picture->Pivot : Vector2 { 0.5f, 0.5f };
    // A flip turns the picture over at its pivot. With a width of 4 and a pivot of 0.25 it reaches
    // from -1 to 3, and flipped from -3 to 1.
    const Vector2 place { _isFlippedX ? 1 - pivot.X : pivot.X, _isFlippedY ? 1 - pivot.Y : pivot.Y };
    return { -size.X * place.X, -size.Y * place.Y, size.X, size.Y };
}

void SpriteRenderer::Fill(Mesh& mesh, const Matrix& place, const Color& tint)
{
    const Vector2 size = GetSize();
    const Vector2 pivot = _picture ? _picture->Pivot : Vector2 { 0.5f, 0.5f };
    Matrix turned = place;
    if (_isFlippedX)
        turned.Right = -turned.Right;
    if (_isFlippedY)
        turned.Up = -turned.Up;
    // Keeps the pivot as it is, since the axes are already turned; mirroring it too would undo the
    // shift.
    const Rect area { -size.X * pivot.X, -size.Y * pivot.Y, size.X, size.Y };
    const auto fill = [&](const Matrix& where) {
        FillPicture(mesh, where, _picture.Get(), area, tint, 1 / Display::StageUnitsPerWorldUnit, area);
    };
    fill(turned);
    // These images lie outside `GetArea`, so neither bounds nor touches take them in.
    for (int i = 1; i <= _mirrorImages; ++i)
        for (const float side : { -1.f, 1.f }) {
            const float center = area.GetCenter().X;
            Matrix beside = turned;
            if (i % 2 == 1) // each edge meets its own mirror image
                beside.Right = -beside.Right;
            // Finds the position that puts the image's centre whole widths away. For an area from
            // -1 to 3 the centre is 1; the first image to the right belongs at 5. Its axis is
            // reversed, so its position is 5 + 1 = 6 and it covers 3 to 7, edge to edge.
            beside.Position = turned.Point({ center + side * size.X * float(i), 0 }) - beside.Direction({ center, 0 });
            fill(beside);
        }
}

}
