/*
 * Turns the characters of a parsed text into glyphs and pictures with places in an area, and
 * writes them into a mesh as quads. Place shapes, breaks and tests the text at smaller and smaller
 * scales until it fits or may shrink no further. Shape counts glyphs from their own character's
 * pen, and PlaceLines then adds the pens, once for each shaping. Fill reads what the last Place
 * left, so the font behind the kept pointer has to live as long as the layout is drawn.
 */
#include "engine/graphics/TextLayout.h"

#include "engine/graphics/Atlas.h"
#include "engine/graphics/Font.h"
#include "engine/graphics/Mesh.h"
#include "engine/graphics/TextStyle.h"

#include <algorithm>
#include <cmath>

namespace Morvane::Engine {

namespace {

    constexpr float ShrinkingStep = 0.95f;
    constexpr float InlayHeight = 1.25f; ///< of a picture in the text, in parts of the size

    float SizeOf(const MarkedCharacter& character, const TextStyle& style, float scale)
    {
        return (character.Size > 0 ? character.Size : style.Size) * scale;
    }

    bool IsSpace(char32_t code) { return code == U' ' || code == U'\n'; }

    float GetLongestWord(const MarkedText& text, const std::vector<float>& widths)
    {
        float longest = 0, word = 0;
        for (size_t i = 0; i < widths.size(); ++i) {
            word = IsSpace(text.Characters[i].Code) ? 0 : word + widths[i];
            longest = std::max(longest, word);
        }
        return longest;
    }

    /// The smallest width for so many lines, so that no word stands alone on the last one.
    float FindEvenWidth(size_t lineCount, float smallest, float largest, const auto& breakAt)
    {
        // Halves the range until it is a stage unit wide. largest moves only to widths that keep
        // to the line count, so it is the one to answer. Where smallest is the larger from the
        // start, as with a word that was cut, nothing is searched.
        while (largest - smallest > 1) {
            const float middle = (smallest + largest) / 2;
            (breakAt(middle).size() > lineCount ? smallest : largest) = middle;
        }
        return largest;
    }

}

void TextLayout::Place(
    const MarkedText& text, Font& font, const TextStyle& style, const Rect& area, const Options& options)
{
    _font = &font;
    _outline = style.Outline;
    Links = text.Links;

    const float limit = options.IsWrapping && area.Width > 0 ? area.Width : INFINITY;
    // A smallest size of 21 for a style of 42 gives 0.5. With 0 it is 1, and the first try is also
    // the last.
    const float smallest = options.SmallestSize > 0 ? std::min(1.f, options.SmallestSize / style.Size) : 1;
    // The larger of both lands exactly on the smallest scale, which ends the loop for a text that
    // doesn't fit even then.
    for (float scale = 1;; scale = std::max(smallest, scale * ShrinkingStep)) {
        const auto widths = Shape(text, style, scale);
        const auto breakAt = [&](float width) {
            auto lines = Break(text, widths, style, scale, width, options.LineHeight);
            Size = {};
            for (const auto& line : lines)
                Size = { std::max(Size.X, line.Width), Size.Y + line.Height };
            return lines;
        };
        auto lines = breakAt(limit);
        const float longestWord = GetLongestWord(text, widths) - style.Tracking * scale; // a shorter line would cut it
        // A side without length sets no bound. The longest word is tested too, because Break cuts
        // a word that is too wide, and its pieces would seem to fit.
        const bool isFitting = (area.Width <= 0 || std::max(Size.X, longestWord) <= area.Width) &&
            (area.Height <= 0 || Size.Y <= area.Height);
        if (isFitting || scale <= smallest) {
            // Each call of breakAt overwrites Size. Its width is handed over before the search
            // does so, and the outer call then sets Size for the lines that are kept.
            if (options.IsWrapping && options.Alignment == TextAlignment::Center)
                lines = breakAt(FindEvenWidth(lines.size(), longestWord, Size.X, breakAt));
            PlaceLines(text, lines, widths, style, scale, area, options);
            return;
        }
    }
}

// Cuts the text into runs of one size without line breaks or pictures, and has the font shape each
// as a whole. A change of colour doesn't end a run, so colours are looked up for each glyph.
std::vector<float> TextLayout::Shape(const MarkedText& text, const TextStyle& style, float scale)
{
    _glyphs.clear();
    _inlays.clear();
    std::vector<float> widths(text.Characters.size());
    std::u32string run;
    for (size_t first = 0; first < text.Characters.size(); first += run.size()) {
        const MarkedCharacter& begin = text.Characters[first];
        const float size = SizeOf(begin, style, scale);
        // Line breaks and pictures leave the loop body early, and this run of one character is
        // what moves first past them.
        run.assign(1, begin.Code);
        if (begin.Code == U'\n')
            continue;
        if (begin.Picture >= 0) {
            const auto picture = Atlas::Current().Find(text.Pictures[size_t(begin.Picture)]);
            const float height = size * InlayHeight;
            const float width = picture ? height * picture->Size.X / picture->Size.Y : 0;
            // Centres the picture on the capitals. With size 40 and a cap height of 0.7 it reaches
            // from -11 to 39, around capitals from 0 to 28.
            const float bottom = (size * _font->GetCapHeight() - height) / 2;
            _inlays.push_back({ picture, uint32_t(first), { 0, bottom, width, height } });
            widths[first] = width + style.Tracking * scale;
            continue;
        }
        for (size_t i = first + 1; i < text.Characters.size(); ++i) {
            const MarkedCharacter& next = text.Characters[i];
            if (next.Code == U'\n' || next.Picture >= 0 || next.Size != begin.Size)
                break;
            run += next.Code;
        }

        for (size_t i = 0; i < run.size(); ++i)
            widths[first + i] = style.Tracking * scale;
        for (const auto& shaped : _font->Shape(run)) {
            const size_t character = first + shaped.Character;
            const auto color = text.Characters[character].Color;
            // The width so far, less the tracking, is where the next glyph of the same character
            // begins; for the first one that is 0.
            const float pen = widths[character] - style.Tracking * scale;
            _glyphs.push_back({ shaped.Glyph, uint32_t(character), size, size * style.Weight,
                shaped.Offset * size + Vector2 { pen, 0 }, color.value_or(style.Top), color.value_or(style.Bottom) });
            widths[character] += shaped.Advance * size;
        }
    }
    _outlineWidth = style.OutlineWidth * scale;
    _drop = style.Drop * scale;
    return widths;
}

// Fills lines greedily. End lies behind the space or line break that ended the line, and Width
// leaves out spaces at the end. With characters 10 wide, no tracking and a limit of 35, "ab cd"
// breaks behind the space, with End 3 and Width 20. An empty text still gives one line.
std::vector<TextLayout::Line> TextLayout::Break(const MarkedText& text, const std::vector<float>& widths,
    const TextStyle& style, float scale, float limit, float lineHeight)
{
    std::vector<Line> lines;
    const size_t count = text.Characters.size();
    size_t first = 0;
    do {
        Line line { first, count, 0, 0 };
        size_t lastSpace = count; // where the line may end
        float widthToSpace = 0;
        float pen = 0;
        for (size_t i = first; i < count; ++i) {
            const MarkedCharacter& character = text.Characters[i];
            if (IsSpace(character.Code)) {
                lastSpace = i;
                widthToSpace = line.Width;
            }
            pen += widths[i];
            if (character.Code == U'\n') {
                line.End = i + 1;
                break;
            }
            if (IsSpace(character.Code))
                continue;
            // The first character stays however wide it is, or the line would be empty and the
            // outer loop would not come to an end.
            if (pen - style.Tracking * scale > limit && i > first) {
                line.End = lastSpace < count ? lastSpace + 1 : i;
                line.Width = lastSpace < count ? widthToSpace : line.Width;
                break;
            }
            line.Width = pen - style.Tracking * scale;
        }
        for (size_t i = first; i < std::max(line.End, first + 1); ++i)
            line.Height = std::max(
                line.Height, lineHeight * (i < count ? SizeOf(text.Characters[i], style, scale) : style.Size * scale));
        lines.push_back(line);
        first = line.End;
    } while (first < count);
    return lines;
}

void TextLayout::PlaceLines(const MarkedText& text, const std::vector<Line>& lines, const std::vector<float>& widths,
    const TextStyle& style, float scale, const Rect& area, const Options& options)
{
    Characters.assign(text.Characters.size(), {});
    _boxes.assign(text.Characters.size(), {});
    std::vector<Vector2> pens(text.Characters.size());

    const float free = area.Height - Size.Y;
    // The alignments count 0, 1, 2, so half of that is the part of the free room above the text:
    // of 40 free, Middle leaves 20.
    float top = area.GetYMax() - free * float(options.VerticalAlignment) / 2;
    for (size_t index = 0; index < lines.size(); ++index) {
        const Line& line = lines[index];
        // Capitals stand in the middle of their line, whatever hangs below it.
        const float lineSize = line.Height / options.LineHeight;
        const float baseLine = top - (line.Height + lineSize * _font->GetCapHeight()) / 2;
        float pen = area.X + (area.Width - line.Width) * float(options.Alignment) / 2;
        for (size_t i = line.First; i < line.End; ++i) {
            const MarkedCharacter& character = text.Characters[i];
            const float size = SizeOf(character, style, scale);
            pens[i] = { pen, baseLine };
            _boxes[i] = { pen, baseLine - size * _font->GetDescent(), widths[i],
                size * (_font->GetDescent() + _font->GetAscent()) };
            // This copy of the box may be moved from outside, while _boxes keeps the place that
            // Follow measures from.
            Characters[i] = { character.Code, int(index), character.Link, _boxes[i] };
            pen += widths[i];
        }
        top -= line.Height;
    }
    // Until now Origin was an offset from the pen, so a second pass over the same glyphs would
    // move them twice.
    for (auto& glyph : _glyphs)
        glyph.Origin += pens[glyph.Character];
    for (auto& inlay : _inlays) {
        inlay.Area.X += pens[inlay.Character].X;
        inlay.Area.Y += pens[inlay.Character].Y;
    }
}

void TextLayout::Fill(
    Mesh& mesh, const Matrix& place, float pixelsPerUnit, const Color& tint, size_t visibleCharacters) const
{
    // All outlines first, so that none lies over its neighbour's face.
    if (_outlineWidth > 0)
        FillGlyphs(mesh, place, pixelsPerUnit, tint, visibleCharacters, true);
    FillGlyphs(mesh, place, pixelsPerUnit, tint, visibleCharacters, false);
    for (const auto& inlay : _inlays)
        if (inlay.Picture && inlay.Character < visibleCharacters)
            mesh.Add(inlay.Picture->Texture.get(), place, Follow(inlay.Character, inlay.Area),
                inlay.Picture->TextureArea, PackColor(Color().WithAlpha(tint.A)));
}

void TextLayout::FillGlyphs(
    Mesh& mesh, const Matrix& place, float pixelsPerUnit, const Color& tint, size_t visible, bool isOutline) const
{
    for (const auto& glyph : _glyphs) {
        if (glyph.Character >= visible)
            continue;
        const float growth = glyph.Growth + (isOutline ? _outlineWidth : 0);
        const int drop = isOutline ? int(std::lround(_drop * pixelsPerUnit)) : 0;
        const auto& drawn = _font->Draw(glyph.Index, { glyph.Size * pixelsPerUnit, growth * pixelsPerUnit, drop });
        if (!drawn.Texture)
            continue;

        const float unit = 1 / pixelsPerUnit;
        const Rect ink { glyph.Origin.X + drawn.Ink.X * unit, glyph.Origin.Y + drawn.Ink.Y * unit,
            drawn.Ink.Width * unit, drawn.Ink.Height * unit };
        const auto colorAt = [&](float y) {
            // 0 on the base line and 1 at the top of the capitals; a tail below the line gives
            // less than 0.
            const float height = (y - glyph.Origin.Y) / (glyph.Size * _font->GetCapHeight());
            return PackColor((isOutline ? _outline : Lerp(glyph.Bottom, glyph.Top, height)) * tint);
        };
        const uint32_t bottom = colorAt(ink.Y);
        const uint32_t top = colorAt(ink.GetYMax());
        mesh.Add(drawn.Texture, place, Follow(glyph.Character, ink), drawn.TextureArea, { bottom, top, top, bottom });
    }
}

/// Where an area goes when its character's box has been moved.
Quad TextLayout::Follow(uint32_t character, const Rect& area) const
{
    const Rect& from = _boxes[character];
    const Quad& to = Characters[character].Box;
    // A box without width or height can't be divided by, so its area stays where it is.
    if (to == Quad(from) || from.Width <= 0 || from.Height <= 0)
        return area;
    Quad moved(area);
    // Corners become fractions of the old box and are looked up in the new one: in a box from 10
    // to 30, 15 is 0.25.
    for (auto& corner : moved.Corners)
        corner = to.At({ (corner.X - from.X) / from.Width, (corner.Y - from.Y) / from.Height });
    return moved;
}

}
