/*
 * Turns text into placed glyphs with HarfBuzz, and glyphs into pixels with FreeType. Shape gives
 * positions in parts of the font size, so one result serves every size and is kept by its text.
 * Draw works in pixels: DrawShape makes the picture of one glyph and look, Store packs it into a
 * page texture, and the result is kept until the display's version changes. Both ways share one
 * face, whose size each sets before using it.
 */
#include "engine/graphics/Font.h"

#include "engine/Error.h"
#include "engine/graphics/Display.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_STROKER_H
#include <hb-ft.h>
#include <hb.h>

#include <algorithm>

namespace Morvane::Engine {

namespace {

    constexpr int PageSize = 1024;
    constexpr int Rim = 1; ///< empty pixels around a glyph, so that its edge stays soft
    constexpr size_t ShapedLimit = 4096;

}

std::shared_ptr<Font> Font::_default;

Font::Font(const std::filesystem::path& path)
{
    // A constructor that throws gets no destructor call, so the library has to be released here.
    if (FT_Init_FreeType(&_library) != 0 || FT_New_Face(_library, path.c_str(), 0, &_face) != 0) {
        FT_Done_FreeType(_library);
        throw InvalidDataError("No font can be read from " + path.string());
    }
    const auto unit = float(_face->units_per_EM);
    // At 72 dots per inch this makes one font unit one pixel, and FreeType counts 64 steps to a
    // pixel. With 1000 units to the em, a capital of 700 units measures 44800, and 44800 / 64 /
    // 1000 = 0.7.
    FT_Set_Char_Size(_face, 0, _face->units_per_EM * 64, 72, 72);
    _shaper = hb_ft_font_create_referenced(_face);
    hb_ft_font_set_load_flags(_shaper, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP);
    _ascent = float(_face->ascender) / unit;
    // FreeType counts the descender upwards, so it is negative below the base line; here it
    // becomes a positive depth.
    _descent = float(-_face->descender) / unit;
    if (FT_Load_Char(_face, 'H', FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP) == 0)
        _capHeight = float(_face->glyph->metrics.horiBearingY) / 64 / unit;
}

Font::~Font()
{
    hb_font_destroy(_shaper);
    // The face belongs to the library and has to go before it.
    FT_Done_Face(_face);
    FT_Done_FreeType(_library);
}

Font& Font::GetDefault()
{
    if (!_default)
        throw InvalidOperationError("No font has been loaded");
    return *_default;
}

const std::vector<Font::ShapedGlyph>& Font::Shape(std::u32string_view text)
{
    // Emptying the store ends all references handed out before, so a caller must not hold one
    // across another call. Without that, new entries leave older references valid.
    if (_shaped.size() > ShapedLimit)
        _shaped.clear();
    const auto [entry, isNew] = _shaped.try_emplace(std::u32string(text));
    if (!isNew)
        return entry->second;

    // DrawShape leaves the face at a pixel size, while the scale below counts on this one.
    FT_Set_Char_Size(_face, 0, _face->units_per_EM * 64, 72, 72);
    hb_buffer_t* buffer = hb_buffer_create();
    hb_buffer_add_utf32(buffer, reinterpret_cast<const uint32_t*>(text.data()), int(text.size()), 0, int(text.size()));
    hb_buffer_guess_segment_properties(buffer);
    // Each character can be moved alone, so none may melt into its neighbour.
    constexpr hb_feature_t noLigatures { HB_TAG('l', 'i', 'g', 'a'), 0, 0, HB_FEATURE_GLOBAL_END };
    hb_shape(_shaper, buffer, &noLigatures, 1);

    unsigned count = 0;
    const auto* infos = hb_buffer_get_glyph_infos(buffer, &count);
    const auto* positions = hb_buffer_get_glyph_positions(buffer, &count);
    const float scale = 1.f / 64 / float(_face->units_per_EM);
    // The text went in as UTF-32, so a cluster is directly the index of a character in it.
    for (unsigned i = 0; i < count; ++i)
        entry->second.push_back({ infos[i].codepoint, infos[i].cluster, float(positions[i].x_advance) * scale,
            { float(positions[i].x_offset) * scale, float(positions[i].y_offset) * scale } });
    hb_buffer_destroy(buffer);
    return entry->second;
}

const Font::DrawnGlyph& Font::Draw(uint32_t glyph, GlyphLook look)
{
    // The kept glyphs point at textures of the pages, so both are dropped together.
    if (_displayVersion != Display::GetVersion()) {
        _displayVersion = Display::GetVersion();
        _drawn.clear();
        _pages.clear();
    }
    const auto [entry, isNew] = _drawn.try_emplace({ glyph, look });
    if (isNew) {
        Vector2Int corner;
        const Bitmap shape = DrawShape(glyph, look, corner);
        // A glyph without pixels keeps its empty entry, which has no texture, and is not drawn
        // again at the next call.
        if (!shape.Pixels.empty())
            entry->second = Store(shape, corner);
    }
    return entry->second;
}

/// The corner is the upper left one, from the origin, y upwards.
Bitmap Font::DrawShape(uint32_t glyph, const GlyphLook& look, Vector2Int& corner)
{
    FT_Set_Char_Size(_face, 0, FT_F26Dot6(look.Size * 64), 72, 72);
    FT_Glyph shape = nullptr;
    if (FT_Load_Glyph(_face, glyph, FT_LOAD_NO_BITMAP | FT_LOAD_NO_HINTING) != 0 ||
        FT_Get_Glyph(_face->glyph, &shape) != 0)
        return {};
    if (look.Growth > 0) {
        FT_Stroker stroker = nullptr;
        FT_Stroker_New(_library, &stroker);
        // The radius counts in 64ths of a pixel, so a growth of 2 is passed as 128. The call below
        // then replaces the shape with its outer border, which encloses the grown shape.
        FT_Stroker_Set(stroker, FT_Fixed(look.Growth * 64), FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
        FT_Glyph_StrokeBorder(&shape, stroker, 0, 1);
        FT_Stroker_Done(stroker);
    }
    FT_Glyph_To_Bitmap(&shape, FT_RENDER_MODE_NORMAL, nullptr, 1);
    const auto* drawn = reinterpret_cast<FT_BitmapGlyph>(shape);
    const FT_Bitmap& pixels = drawn->bitmap;
    corner = { drawn->left, drawn->top };

    Bitmap result;
    // The drop adds rows at the bottom only, so the upper left corner stays right.
    if (pixels.width > 0 && pixels.rows > 0)
        result = Bitmap({ int(pixels.width), int(pixels.rows) + look.Drop }, 1);
    for (int y = 0; y < int(pixels.rows); ++y)
        for (int x = 0; x < int(pixels.width); ++x) {
            const uint8_t value = pixels.buffer[y * pixels.pitch + x];
            // Each pixel is spread down over the rows below it, and the strongest value wins. With
            // a drop of 2, row 0 reaches rows 0, 1 and 2, and soft edges don't add up.
            for (int drop = 0; drop <= look.Drop; ++drop)
                *result.At(x, y + drop) = std::max(*result.At(x, y + drop), value);
        }
    FT_Done_Glyph(shape);
    return result;
}

Font::DrawnGlyph Font::Store(const Bitmap& shape, Vector2Int corner)
{
    const Vector2Int size = shape.Size + Vector2Int { 2 * Rim, 2 * Rim };
    // What would not fit even on an empty page gets no texture.
    if (std::max(size.X, size.Y) > PageSize)
        return {};
    // Glyphs stand in rows, and only the last page is filled. A full row is closed first, since
    // the test for a new page needs the height at which the next row would begin.
    if (!_pages.empty() && _pages.back().Free.X + size.X > PageSize) {
        Page& page = _pages.back();
        page.Free = { 0, page.Free.Y + page.RowHeight };
        page.RowHeight = 0;
    }
    if (_pages.empty() || _pages.back().Free.Y + size.Y > PageSize)
        _pages.push_back({ std::make_unique<Texture>(Bitmap({ PageSize, PageSize }, 1)), {}, 0 });

    Page& page = _pages.back();
    const Vector2Int place = page.Free;
    for (int y = 0; y < shape.Size.Y; ++y)
        std::copy_n(shape.At(0, y), shape.Size.X, page.Texture->GetPixels().At(place.X + Rim, place.Y + Rim + y));
    page.Texture->MarkChanged({ place.X, place.Y, size.X, size.Y });
    page.Free.X += size.X;
    page.RowHeight = std::max(page.RowHeight, size.Y);

    constexpr float Pixel = 1.f / PageSize;
    // Area and ink both include the rim, so one pixel of the texture covers one of the screen. A
    // shape of 8 by 12 with its corner at (2, 10) gets ink from (1, -3), 10 wide and 14 high.
    return { page.Texture.get(),
        { float(place.X) * Pixel, float(place.Y) * Pixel, float(size.X) * Pixel, float(size.Y) * Pixel },
        { float(corner.X - Rim), float(corner.Y - shape.Size.Y - Rim), float(size.X), float(size.Y) } };
}

}
