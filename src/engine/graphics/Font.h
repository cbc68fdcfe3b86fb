#pragma once

#include "engine/Asset.h"
#include "engine/Rect.h"
#include "engine/graphics/Texture.h"

#include <filesystem>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

struct FT_FaceRec_;
struct FT_LibraryRec_;
struct hb_font_t;

namespace Morvane::Engine {

/// How a glyph is drawn into pixels. Everything counts in pixels.
struct GlyphLook {
    float Size = 0;
    float Growth = 0; ///< on all sides, with round joins
    int Drop = 0; ///< the shape is pulled down by this much

    auto operator<=>(const GlyphLook&) const = default;
};

/// A typeface: finds the glyphs of a text and keeps their drawn shapes in textures.
class Font final : public Asset {
public:
    explicit Font(const std::filesystem::path& path);
    ~Font() override;

    /// The font of all labels that name no other.
    static void SetDefault(std::shared_ptr<Font> font) { _default = std::move(font); }
    static Font& GetDefault();

    /// In parts of the font size, from the base line; y upwards.
    struct ShapedGlyph {
        uint32_t Glyph;
        uint32_t Character; ///< the first of the text that it stands for
        float Advance;
        Vector2 Offset;
    };
    const std::vector<ShapedGlyph>& Shape(std::u32string_view text);

    float GetAscent() const { return _ascent; }
    float GetDescent() const { return _descent; }
    /// Height of a capital letter.
    float GetCapHeight() const { return _capHeight; }

    struct DrawnGlyph {
        Ref<Engine::Texture> Texture; ///< none for a glyph without ink
        Rect TextureArea; ///< in fractions
        Rect Ink; ///< in pixels from the origin on the base line, y upwards
    };
    /// Valid until the window's size changes: then all texts need other sizes.
    const DrawnGlyph& Draw(uint32_t glyph, GlyphLook look);

private:
    struct Page {
        std::unique_ptr<Engine::Texture> Texture;
        Vector2Int Free; ///< where the next glyph of the current row goes
        int RowHeight = 0;
    };

    Bitmap DrawShape(uint32_t glyph, const GlyphLook& look, Vector2Int& corner);
    DrawnGlyph Store(const Bitmap& shape, Vector2Int corner);

    static std::shared_ptr<Font> _default;

    FT_LibraryRec_* _library = nullptr;
    FT_FaceRec_* _face = nullptr;
    hb_font_t* _shaper = nullptr;
    float _ascent = 0;
    float _descent = 0;
    float _capHeight = 0;
    std::unordered_map<std::u32string, std::vector<ShapedGlyph>> _shaped;
    std::map<std::pair<uint32_t, GlyphLook>, DrawnGlyph> _drawn;
    std::vector<Page> _pages;
    uint32_t _displayVersion = 0;
};

}
