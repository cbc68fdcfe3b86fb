/*
 * Turns a picture into textured pieces of a mesh: one for a plain area, one for each strip, or up
 * to nine when borders cut it both ways. Places are cut in the units of the area and the texture
 * in fractions, and both lists of cuts run in step. Each piece then goes through one lambda, which
 * clips it to `visible` and trims its texture by the same share.
 */
#include "engine/graphics/PictureShape.h"

#include "engine/graphics/Mesh.h"
#include "engine/graphics/Picture.h"

#include <algorithm>

namespace Morvane::Engine {

namespace {

    /// Where one side of a picture is cut, on the stage and in its texture.
    struct Cuts {
        std::array<float, 4> Place;
        std::array<float, 4> Texture;
        int Count = 4;
    };

    /// Without borders the whole side is one piece.
    Cuts Cut(float from, float length, float low, float high, float natural, float unit)
    {
        if (low + high <= 0)
            return { { from, from + length }, { 0, 1 }, 2 };
        // Too little room for both ends: they share what there is.
        const float squeeze = std::min(1.f, length / ((low + high) * unit));
        // With ends of 10 and 30 and a length of only 20, at a unit of 1, the squeeze is 0.5 and
        // the cuts lie at 0, 5, 5 and 20. The middle piece has no width then, and is dropped when
        // it is added.
        return { { from, from + low * unit * squeeze, from + length - high * unit * squeeze, from + length },
            { 0, low / natural, 1 - high / natural, 1 } };
    }

}

void FillPicture(Mesh& mesh, const Matrix& place, const Picture* picture, const Rect& area, const Color& tint,
    float unit, const Rect& visible)
{
    const uint32_t color = PackColor(tint);
    const auto add = [&](Texture* source, const Rect& part, const Rect& texture) {
        const Rect shown = Rect::Between({ std::max(part.X, visible.X), std::max(part.Y, visible.Y) },
            { std::min(part.GetXMax(), visible.GetXMax()), std::min(part.GetYMax(), visible.GetYMax()) });
        // This must come before the scale is worked out: a piece without width or height would be
        // divided by.
        if (shown.Width <= 0 || shown.Height <= 0)
            return;
        const Vector2 scale { texture.Width / part.Width, texture.Height / part.Height };
        // Places count upwards but textures downwards, so what is cut off at the top moves the
        // texture's start. Of a piece 10 high with only the lower 6 visible, a full texture is
        // read from 0.4 on, 0.6 high.
        mesh.Add(source, place, shown,
            { texture.X + (shown.X - part.X) * scale.X, texture.Y + (part.GetYMax() - shown.GetYMax()) * scale.Y,
                shown.Width * scale.X, shown.Height * scale.Y },
            color);
    };
    if (!picture) {
        add(nullptr, area, { 0, 0, 1, 1 });
        return;
    }
    // Strips go before all else: borders and `TextureArea` play no part, and each strip shows its
    // whole texture.
    if (const size_t count = picture->Strips.size(); count > 0) {
        const float width = area.Width / float(count);
        for (size_t i = 0; i < count; ++i)
            add(picture->Strips[i].get(), { area.X + width * float(i), area.Y, width, area.Height }, { 0, 0, 1, 1 });
        return;
    }

    const Margins& borders = picture->Borders;
    const Cuts across = Cut(area.X, area.Width, borders.Left, borders.Right, picture->Size.X, unit);
    const Cuts up = Cut(area.Y, area.Height, borders.Bottom, borders.Top, picture->Size.Y, unit);
    const Rect& texture = picture->TextureArea;
    for (int y = 0; y + 1 < up.Count; ++y)
        for (int x = 0; x + 1 < across.Count; ++x)
            add(picture->Texture.get(),
                Rect::Between({ across.Place[x], up.Place[y] }, { across.Place[x + 1], up.Place[y + 1] }),
                { texture.X + texture.Width * across.Texture[x], texture.Y + texture.Height * (1 - up.Texture[y + 1]),
                    texture.Width * (across.Texture[x + 1] - across.Texture[x]),
                    texture.Height * (up.Texture[y + 1] - up.Texture[y]) });
}

}
