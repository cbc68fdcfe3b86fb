/*
 * Draws small lists of rectangles with the real painter and compares single pixels of what it
 * reads back. A test fills the shared draw list through Add, and Look draws that list and returns
 * the colour of one pixel. Positions in the list count upwards from the lower left corner, while
 * pixels that are read count downwards from the upper left, so y 1 in one is row 6 in the other.
 * The list is not emptied between looks, so later additions lie on top of earlier ones.
 */
#include "engine/graphics/Painter.h"

#include "engine/graphics/Display.h"
#include "engine/graphics/Mesh.h"
#include "engine/graphics/Picture.h"
#include "engine/graphics/PictureShape.h"
#include "engine/graphics/Window.h"

#include <gtest/gtest.h>

#include <atomic>
#include <chrono>
#include <cstdlib>
#include <thread>

namespace Morvane::Engine {

/// Draws into a window that nobody sees, 8 pixels wide and high, with positions in pixels.
class PainterTest : public testing::Test {
protected:
    static constexpr Vector2Int Size { 8, 8 };

    // SDL reads the variable when its video part starts, so it has to be set before the first
    // fixture opens its window.
    static void SetUpTestSuite() { setenv("SDL_VIDEODRIVER", "offscreen", 1); }

    PainterTest()
        : _window("Test", Size)
    {
        // Every batch needs a view. This one maps a unit to a pixel, which lets the tests name
        // pixels directly.
        _state.View = _list.AddView(MakeFlatView({ 0, 0, 8, 8 }));
    }

    void Add(const Rect& area, Color color, const Ref<Texture>& texture = {})
    {
        Mesh mesh;
        mesh.Add(texture, {}, area, { 0, 0, 1, 1 }, PackColor(color));
        _list.Add(_state, mesh);
    }

    /// Red, green and blue as "ff8000", counted from the upper left corner.
    std::string Look(int x, int y)
    {
        // Each look draws a whole frame, so whatever the painter does from frame to frame moves on
        // as well.
        _painter.Draw(_list, Size);
        const Bitmap drawn = _painter.ReadBack(Size);
        // Six digits and the closing zero.
        char text[7] = "";
        snprintf(text, sizeof(text), "%02x%02x%02x", drawn.At(x, y)[0], drawn.At(x, y)[1], drawn.At(x, y)[2]);
        return text;
    }

    Window _window;
    Painter _painter;
    DrawList _list;
    DrawState _state;
};

TEST_F(PainterTest, BlendsPremultipliedColoursAndClips)
{
    Add({ 0, 0, 8, 8 }, { 0, 0, 1, 1 });
    // The clip covers y 4 to 8, the upper half, so row 1 lies inside it and row 6 below.
    _state.Clip = { 0, 4, 8, 4 };
    Add({ 0, 0, 4, 8 }, { 1, 0, 0, 0.6f });
    // Red is 0.6 * 255 = 153, or 99 in hex, and 0.4 of the blue below remains, 102 or 66.
    EXPECT_EQ(Look(1, 1), "990066");
    EXPECT_EQ(Look(6, 1), "0000ff");
    EXPECT_EQ(Look(1, 6), "0000ff") << "below the clip";
}

TEST_F(PainterTest, TellsWhereThePictureIsNew)
{
    Add({ 0, 0, 8, 8 }, { 0, 0, 1, 1 });
    EXPECT_EQ(_painter.Draw(_list, Size), (std::vector<RectInt> { { 0, 0, 8, 8 } }));
    // The same list a second time changes no pixel, so no area is reported.
    EXPECT_TRUE(_painter.Draw(_list, Size).empty());
    Add({ 1, 1, 1, 1 }, { 1, 0, 0, 1 });
    const auto areas = _painter.Draw(_list, Size);
    // The assertion stops the test here if there is no area, because the next lines read the first
    // one.
    ASSERT_EQ(areas.size(), 1);
    EXPECT_TRUE(areas[0].Contains({ 1, 6 })) << "counted from the upper left corner";
    EXPECT_FALSE(areas[0].Contains({ 6, 1 }));
}

TEST_F(PainterTest, ARoomThatFadesShowsWhatIsBehindIt)
{
    Texture room({ 1, 1 }, { true }, [] {
        Bitmap bitmap({ 1, 1 }, 4);
        bitmap.Pixels = { 255, 0, 0, 255 };
        return bitmap;
    });
    Add({ 0, 0, 8, 8 }, { 0, 0, 1, 1 });
    // White leaves the texture's red as it is and the alpha of 0.6 fades it, which gives the same
    // mix as a plain red of that alpha.
    Add({ 0, 0, 8, 8 }, { 1, 1, 1, 0.6f }, room);
    EXPECT_EQ(Look(1, 1), "990066");
}

TEST_F(PainterTest, ReadsOnlyTheStripsOfARoomThatAreSeen)
{
    Picture room;
    std::vector<int> read;
    for (const int strip : { 0, 1, 2 }) {
        // The strip is captured by value, because the loader runs long after the loop variable has
        // gone. The list of readings is shared by reference, to see which strips were asked for.
        const auto load = [strip, &read] {
            read.push_back(strip);
            Bitmap bitmap({ 1, 1 }, 4);
            bitmap.Pixels = { uint8_t(strip * 100), 0, 0, 255 };
            return bitmap;
        };
        room.Strips.push_back(std::make_shared<Texture>(Vector2Int { 1, 1 }, Texture::Settings { true }, load));
    }
    const auto look = [&](float left) {
        // Without this the room of the previous look would still be drawn beneath the new one.
        _list.Batches.clear();
        // Three strips share 24 pixels, 8 for each. At left -8 strip 1 fills the window exactly,
        // and at -12 strip 1 ends at x 4, where strip 2 begins.
        const Rect area { left, 0, 24, 8 };
        Mesh mesh;
        FillPicture(mesh, {}, &room, area, { 1, 1, 1, 1 }, 1, area);
        _list.Add(_state, mesh);
        return Look(1, 1) + " " + Look(6, 1);
    };
    // Strip 1 is red 100, or 64 in hex, and strip 2 is red 200, or c8.
    EXPECT_EQ(look(-8), "640000 640000");
    EXPECT_EQ(read, std::vector { 1 });
    EXPECT_EQ(look(-12), "640000 c80000");
}

TEST_F(PainterTest, TakesPicturesBeforeTheyAreSeen)
{
    // Atomic, so that the loader may count on another thread than the one that draws.
    std::atomic<int> readings = 0;
    Texture soon({ 1, 1 }, {}, [&readings] {
        ++readings;
        Bitmap bitmap({ 1, 1 }, 4);
        bitmap.Pixels = { 0, 255, 0, 255 };
        return bitmap;
    });
    _list.Soon = { &soon };
    // Preparing goes on while frames are drawn, so the loop keeps drawing. The limit of 5000
    // frames ends the test if the texture never gets ready.
    for (int frame = 0; frame < 5000 && !soon.IsPrepared(); ++frame) {
        Look(0, 0);
        std::this_thread::sleep_for(std::chrono::milliseconds(1)); // a busy machine reads late
    }
    // Being prepared puts nothing into the picture: the texture is not in a batch yet.
    EXPECT_EQ(Look(0, 0), "000000");
    EXPECT_EQ(readings, 1);
    Add({ 0, 0, 8, 8 }, { 1, 1, 1, 1 }, soon);
    EXPECT_EQ(Look(0, 0), "00ff00");
    EXPECT_EQ(readings, 1) << "it was there already";
}

TEST_F(PainterTest, DrawsTexturesUprightAndFollowsTheirChanges)
{
    // Each of the four texels covers 4 by 4 pixels, and the single channel decides how much of the
    // yellow is seen.
    Texture texture(Bitmap({ 2, 2 }, 1));
    *texture.GetPixels().At(0, 0) = 255;
    Add({ 0, 0, 8, 8 }, { 1, 1, 0, 1 }, texture);
    EXPECT_EQ(Look(0, 0), "ffff00");
    EXPECT_EQ(Look(7, 7), "000000");

    *texture.GetPixels().At(1, 1) = 255;
    // The painter has already used this texture, so it must be told which texels are different
    // now: the one at column 1, row 1.
    texture.MarkChanged({ 1, 1, 1, 1 });
    Add({ 0, 0, 8, 8 }, { 1, 1, 0, 1 }, texture);
    EXPECT_EQ(Look(7, 7), "ffff00");
}

TEST_F(PainterTest, WhatMovesLeavesNothingBehind)
{
    Add({ 0, 0, 8, 8 }, { 0, 0, 1, 1 });
    Add({ 0, 0, 2, 2 }, { 1, 0, 0, 1 });
    Add({ 0, 0, 8, 8 }, { 0, 1, 0, 0.6f });
    EXPECT_EQ(Look(0, 7), "669900");
    EXPECT_EQ(Look(4, 3), "009966");

    // Each rectangle has four vertices, so 4 to 7 belong to the red one, the second that was
    // added. It moves from the lower left corner to x and y 4 to 6.
    for (size_t corner = 4; corner < 8; ++corner)
        _list.Vertices[corner].Position += Vector3 { 4, 4 };
    // The place it has left must show blue below green again, although no batch was added or
    // removed.
    EXPECT_EQ(Look(0, 7), "009966");
    EXPECT_EQ(Look(4, 3), "669900");
    EXPECT_EQ(Look(7, 7), "009966") << "what did not change is as before";
}

TEST_F(PainterTest, PicturesAreAsSharpAsTheWindowShowsThem)
{
    const auto readStripes = [] {
        // Every odd column is white, so any block of even width averages to half, 127.5, which is
        // shown as 80 in hex.
        Bitmap stripes({ 8, 8 }, 1);
        for (int y = 0; y < 8; ++y)
            for (int x = 1; x < 8; x += 2)
                *stripes.At(x, y) = 255;
        return stripes;
    };
    Texture texture({ 8, 8 }, { .Levels = 3, .PixelsPerStageUnit = 1 }, readStripes);
    Add({ 0, 0, 8, 8 }, {}, texture);

    // What is painted stays 8 by 8 pixels. The size told to Display alone decides which level of
    // the texture is taken.
    Display::SetWindowSize({ 270, 480 });
    EXPECT_EQ(Look(1, 1), "808080") << "a quarter of the size has no stripes";
    Display::SetWindowSize({ 1080, 1920 });
    EXPECT_EQ(Look(1, 1), "ffffff");
}

TEST_F(PainterTest, EffectsFlashAndFadeOutBesideTheirArea)
{
    Effect effect;
    // The flash mixes in 0.6 of white: red is full already, green and blue rise to 153, or 99 in
    // hex.
    effect.FlashAmount = 0.6f;
    effect.Area = Rect { 0, 0, 4, 8 };
    _state.Effect = _list.AddEffect(effect);
    Add({ 0, 0, 8, 8 }, { 1, 0, 0, 1 });
    EXPECT_EQ(Look(1, 1), "ff9999");
    EXPECT_EQ(Look(6, 1), "000000");
}

}
