/*
 * Lays out short texts with a real font and checks line breaks, alignment, shrinking, tags and the
 * mesh that is made of them. Place parses the marked text and fills the one layout of the fixture,
 * whose characters, boxes, links and size the tests then read. Widths are not written as numbers
 * but measured first by placing a text without wrapping, so the tests do not depend on the
 * measures of the font.
 */
#include "engine/graphics/TextLayout.h"

#include "engine/graphics/Font.h"
#include "engine/graphics/Mesh.h"
#include "engine/graphics/TestContent.h"
#include "engine/graphics/TextStyle.h"

#include <gtest/gtest.h>

#include <limits>

namespace Morvane::Engine {

class TextLayoutTest : public testing::Test {
protected:
    // Returns the fixture's own layout, so the next call overwrites what an earlier reference
    // shows. Take the numbers you need before placing again.
    const TextLayout& Place(std::string_view text, const Rect& area, const TextLayout::Options& options = {})
    {
        _layout.Place(MarkedText::Parse(text), *_font, _style, area, options);
        return _layout;
    }

    /// The text line by line, as "one|two".
    static std::string GetLines(const TextLayout& layout)
    {
        std::string lines;
        int line = 0;
        for (const auto& character : layout.Characters) {
            // Adds a bar for each line that was passed, so an empty line shows as two bars in a
            // row. Line feeds are characters of the layout too and are left out below.
            for (; line < character.Line; ++line)
                lines += '|';
            if (character.Code != U'\n')
                lines += char(character.Code);
        }
        return lines;
    }

    std::shared_ptr<Font> _font = std::make_shared<Font>(GetTestContent() / "fonts/Comfortaa-Bold.ttf");
    TextStyle _style;
    TextLayout _layout;
};

TEST_F(TextLayoutTest, WrapsAtSpacesAndCutsOnlyWordsThatFitNoLine)
{
    TextLayout::Options options;
    options.IsWrapping = true;
    // The natural width of two words and one unit to spare. The space after "two" stays on the
    // first line but does not count in its width, or the line would be too wide.
    const float width = Place("one two", {}).Size.X + 1;

    EXPECT_EQ(GetLines(Place("one two three\n\nfour", { 0, 0, width, 0 }, options)), "one two |three||four");
    EXPECT_LE(_layout.Size.X, width);

    // The word is longer than a line by itself, so it has to be cut somewhere. Where depends on
    // the font, so any break will do.
    EXPECT_EQ(GetLines(Place("unbreakable", { 0, 0, width, 0 }, options)).find('|') != std::string::npos, true);
    EXPECT_LE(_layout.Size.X, width);
}

TEST_F(TextLayoutTest, CentredLinesAreEvenAndOthersAreFilled)
{
    TextLayout::Options options;
    options.IsWrapping = true;
    // Wide enough for all words but the last. Filling the lines leaves "here" alone, while centred
    // text gives up "sitting" to make both lines more alike.
    const Rect area { 0, 0, Place("Look, who was sitting", {}).Size.X + 1, 0 };
    EXPECT_EQ(GetLines(Place("Look, who was sitting here", area, options)), "Look, who was |sitting here");
    options.Alignment = TextAlignment::Left;
    EXPECT_EQ(GetLines(Place("Look, who was sitting here", area, options)), "Look, who was sitting |here");
}

TEST_F(TextLayoutTest, AlignsTheTextInItsArea)
{
    const Rect area { 100, 200, 400, 300 };
    const struct {
        TextAlignment Horizontal;
        TextVerticalAlignment Vertical;
        // Y counts upwards, so text at the top has all of the free room below it, a part of 1.
        Vector2 Free; ///< parts of the free room before and below the text
    } cases[] = {
        { TextAlignment::Left, TextVerticalAlignment::Top, { 0, 1 } },
        { TextAlignment::Center, TextVerticalAlignment::Middle, { 0.5f, 0.5f } },
        { TextAlignment::Right, TextVerticalAlignment::Bottom, { 1, 0 } },
    };
    for (const auto& each : cases) {
        TextLayout::Options options;
        options.Alignment = each.Horizontal;
        options.VerticalAlignment = each.Vertical;
        const TextLayout& layout = Place("Hi", area, options);
        const Vector2 free = area.GetSize() - layout.Size;
        EXPECT_NEAR(layout.Characters[0].Box[0].X, area.X + free.X * each.Free.X, 0.01f);

        // Capitals stand in the middle of the line.
        const float baseLine = layout.Characters[0].Box[0].Y + _style.Size * _font->GetDescent();
        const float middle = baseLine + _style.Size * _font->GetCapHeight() / 2;
        EXPECT_NEAR(middle, area.Y + free.Y * each.Free.Y + layout.Size.Y / 2, 0.01f);
    }
}

TEST_F(TextLayoutTest, ShrinksUntilTheTextFitsButNoFurtherThanAllowed)
{
    const float natural = Place("A long title", {}).Size.X;
    TextLayout::Options options;
    // Half the usual size is the limit: 0.7 of the width can be reached by shrinking, 0.1 cannot,
    // and there the text stays at half its natural width and sticks out.
    options.SmallestSize = _style.Size / 2;
    EXPECT_FLOAT_EQ(Place("A long title", { 0, 0, natural + 1, 100 }, options).Size.X, natural);
    EXPECT_LE(Place("A long title", { 0, 0, natural * 0.7f, 100 }, options).Size.X, natural * 0.7f);
    EXPECT_NEAR(Place("A long title", { 0, 0, natural * 0.1f, 100 }, options).Size.X, natural / 2, 0.1f);

    options.IsWrapping = true;
    const float word = Place("rainbow", {}).Size.X;
    // The area is narrower than "rainbow" and the word even has a mark behind it. Shrinking comes
    // before cutting, as the smallest size still leaves room for it.
    EXPECT_EQ(GetLines(Place("A rainbow!", { 0, 0, word * 0.9f, 1000 }, options)), "A |rainbow!") << "no word is cut";
}

TEST_F(TextLayoutTest, KnowsEachCharacterWithItsTags)
{
    // A doubled bracket stands for a single one, and a closing tag without an opening one stays as
    // text.
    const TextLayout& layout = Place("a<size=84>b</size><link=shop>ц</link><<i> </color>", {});
    std::u32string text;
    for (const auto& character : layout.Characters)
        text += character.Code;
    EXPECT_TRUE(text == U"abц<i> </color>") << "what is no tag stands in the text";
    // Link is an index into Links, and -1 means that the character belongs to no link.
    EXPECT_EQ(layout.Characters[2].Link, 0);
    EXPECT_EQ(layout.Characters[3].Link, -1);
    EXPECT_EQ(layout.Links.at(0), "shop");
    const auto height = [&](size_t i) { return layout.Characters[i].Box[1].Y - layout.Characters[i].Box[0].Y; };
    EXPECT_FLOAT_EQ(height(1), 2 * height(0));
}

TEST_F(TextLayoutTest, TextOfPlayersStaysHarmless)
{
    const std::string name = "<size=900>Tom</size>";
    const auto parsed = MarkedText::Parse(MarkedText::Escape(name));
    // The name is plain ASCII, so it has as many characters as bytes. Fewer would mean that a tag
    // had been taken as a tag.
    EXPECT_EQ(parsed.Characters.size(), name.size());
    // The first byte announces a second that does not follow, and the last never occurs in UTF-8.
    // Each counts as one character, and the bracket between them is kept.
    EXPECT_EQ(MarkedText::Plain("\xC3(\xFF").Characters.size(), 3u) << "broken bytes are characters too";
}

/// The upright rectangle around the triangles of a mesh.
static Rect GetMeshBounds(const Mesh& mesh)
{
    // Starts with the bounds inside out, so that the first vertex sets all four. A mesh without
    // vertices would leave them that way, so callers need a filled one.
    constexpr float Far = std::numeric_limits<float>::max();
    Vector2 min { Far, Far };
    Vector2 max { -Far, -Far };
    for (const auto& vertex : mesh.Vertices) {
        min = { std::min(min.X, vertex.Position.X), std::min(min.Y, vertex.Position.Y) };
        max = { std::max(max.X, vertex.Position.X), std::max(max.Y, vertex.Position.Y) };
    }
    return Rect::Between(min, max);
}

TEST_F(TextLayoutTest, DrawsACharacterWhereItsBoxHasBeenMoved)
{
    _style.OutlineWidth = 5;
    Place("ab", {});
    Mesh before;
    _layout.Fill(before, {}, 1, {}, 1);
    const Rect ink = GetMeshBounds(before);

    // Fill reads the boxes at the time it is called, so moving corners after Place is enough to
    // move or stretch a letter.
    for (auto& corner : _layout.Characters[0].Box.Corners)
        corner = corner * 2 + Vector2 { 30, 0 };
    Mesh moved;
    _layout.Fill(moved, {}, 1, {}, 1);
    const Rect shown = GetMeshBounds(moved);
    // The shift of 30 moves the left edge but cancels out in the width, which just doubles.
    EXPECT_NEAR(shown.X, ink.X * 2 + 30, 0.01f);
    EXPECT_NEAR(shown.Width, ink.Width * 2, 0.01f);
    EXPECT_NEAR(shown.Height, ink.Height * 2, 0.01f) << "outline and face alike";
}

}
