#pragma once

#include "engine/Asset.h"
#include "engine/Color.h"
#include "engine/graphics/Quad.h"
#include "engine/graphics/TextMarkup.h"

#include <string>
#include <vector>

namespace Morvane::Engine {

class Font;
class Mesh;
class Picture;
class TextStyle;
struct Matrix;
template <class T>
class TypeBuilder;

enum class TextAlignment { Left = 0, Center = 1, Right = 2 };
enum class TextVerticalAlignment { Top = 0, Middle = 1, Bottom = 2 };

/// Places the characters of a text and makes triangles of them. Lengths are in stage units, y upwards.
class TextLayout final {
public:
    struct Options {
        static void Describe(TypeBuilder<Options>& type);

        TextAlignment Alignment = TextAlignment::Center;
        TextVerticalAlignment VerticalAlignment = TextVerticalAlignment::Middle;
        bool IsWrapping = false; ///< lines end at the area's width
        float SmallestSize = 0; ///< the text shrinks as far as this to fit into the area; 0 keeps its size
        float LineHeight = 1.2f; ///< in parts of the size
    };

    /// Line breaks are characters too.
    struct Character {
        char32_t Code = 0;
        int Line = 0;
        int Link = -1;
        /// From pen to pen, and from the lowest to the highest letter. Moving it moves what is drawn.
        Quad Box;
    };

    /// An area without width and height is only a point to align with.
    void Place(const MarkedText& text, Font& font, const TextStyle& style, const Rect& area, const Options& options);
    void Fill(Mesh& mesh, const Matrix& place, float pixelsPerUnit, const Color& tint, size_t visibleCharacters) const;

    std::vector<Character> Characters;
    std::vector<std::string> Links;
    /// What the lines take up, before any character is moved.
    Vector2 Size;

private:
    struct Glyph {
        uint32_t Index;
        uint32_t Character;
        float Size;
        float Growth;
        Vector2 Origin;
        Color Top;
        Color Bottom;
    };
    struct Inlay {
        AssetRef<Engine::Picture> Picture;
        uint32_t Character;
        Rect Area;
    };
    struct Line {
        size_t First;
        size_t End;
        float Width;
        float Height;
    };

    /// Glyphs with their places from the beginning of their character; answers the characters' widths.
    std::vector<float> Shape(const MarkedText& text, const TextStyle& style, float scale);
    static std::vector<Line> Break(const MarkedText& text, const std::vector<float>& widths, const TextStyle& style,
        float scale, float limit, float lineHeight);
    void PlaceLines(const MarkedText& text, const std::vector<Line>& lines, const std::vector<float>& widths,
        const TextStyle& style, float scale, const Rect& area, const Options& options);

    void FillGlyphs(
        Mesh& mesh, const Matrix& place, float pixelsPerUnit, const Color& tint, size_t visible, bool isOutline) const;
    Quad Follow(uint32_t character, const Rect& area) const;

    std::vector<Glyph> _glyphs;
    std::vector<Inlay> _inlays;
    std::vector<Rect> _boxes; ///< of the characters as they were placed
    Font* _font = nullptr;
    Color _outline;
    float _outlineWidth = 0;
    float _drop = 0;
};

}
