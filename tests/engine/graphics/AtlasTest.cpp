/*
 * Checks how pictures are found in an atlas and how one is laid out as a mesh. A folder's
 * atlas.json names the page files and the pictures on them, and loading a second folder adds to
 * what the first one gave. Some tests use the built test content, others write a tiny index into a
 * temporary folder, and the last one puts a picture together by hand and needs no atlas.
 */
#include "engine/graphics/Atlas.h"

#include "engine/Error.h"
#include "engine/graphics/Mesh.h"
#include "engine/graphics/PictureShape.h"
#include "engine/graphics/TestContent.h"
#include "support/TemporaryFolder.h"

#include <gtest/gtest.h>

#include <fstream>

namespace Morvane::Engine {

TEST(AtlasTest, FindsWhatTheBuildHasDrawn)
{
    Atlas atlas;
    atlas.Load(GetTestContent() / "pictures");
    const auto chip = atlas.Find("pictures/board/chip-red");
    ASSERT_TRUE(chip);
    // The last part of the path is enough, and leads to the same picture as the whole.
    EXPECT_EQ(atlas.Find("chip-red"), chip);
    EXPECT_EQ(chip->Size, (Vector2 { 106, 106 }));

    const auto button = atlas.Find("button-next");
    ASSERT_TRUE(button);
    EXPECT_EQ(button->Borders, (Margins { 56, 0, 56, 0 }));
    EXPECT_FALSE(atlas.Find("chip-invisible"));

    const auto room = atlas.Find("home-room");
    ASSERT_TRUE(room);
    EXPECT_GT(room->Strips.size(), 1u) << "it is wider than most windows";
    // The last strip is as large as the first, so no narrower rest is left at the end.
    EXPECT_EQ(room->Strips.back()->GetSize(), room->Strips.front()->GetSize());
    EXPECT_THROW(Atlas().Load(GetTestContent() / "nowhere"), FileNotFoundError);
}

TEST(AtlasTest, PagesLieBesideTheIndex)
{
    const TemporaryFolder folder;
    std::ofstream(folder.Path / "atlas.json") << R"({ "pages": [ { "file": "../page-1.qoi" } ], "pictures": { } })";
    EXPECT_THROW(Atlas().Load(folder.Path), IOError);
}

TEST(AtlasTest, APackChangesNoPictureOfTheGame)
{
    Atlas atlas;
    atlas.Load(GetTestContent() / "pictures");
    const auto chip = atlas.Find("chip-red");
    const TemporaryFolder pack;
    // One entry repeats a full path of the game, the other is new but ends in the same short name.
    // No page file is written, so Load has to manage without its pixels.
    std::ofstream(pack.Path / "atlas.json") << R"({
        "pages": [ { "file": "page-1.qoi", "width": 8, "height": 8 } ],
        "pictures": { "pictures/board/chip-red": { "page": 0 }, "pictures/snail/chip-red": { "page": 0 } } })";
    atlas.Load(pack.Path);
    EXPECT_EQ(atlas.Find("pictures/board/chip-red"), chip);
    // What was loaded first keeps both its path and its short name; the newcomer is found by its
    // full path.
    EXPECT_EQ(atlas.Find("chip-red"), chip);
    EXPECT_TRUE(atlas.Find("pictures/snail/chip-red"));
}

TEST(PictureShapeTest, EndsKeepTheirShapeWhateverTheLength)
{
    Texture texture(Bitmap({ 1, 1 }, 4));
    Picture picture;
    // The texture lives on the stack, so the shared pointer gets a deleter that does nothing.
    picture.Texture = std::shared_ptr<Texture>(&texture, [](Texture*) { });
    picture.TextureArea = { 0, 0, 1, 1 };
    picture.Size = { 100, 50 };
    picture.Borders = { 20, 0, 30, 0 };

    // In the second case the borders want 20 + 30 = 50 but only 25 are there, so they shrink by
    // half to 10 and 15. In the third the middle part, 20 to 270, is cut at 145, halfway; its
    // texture runs from 0.2 to 0.7, and half of that way is 0.45.
    const struct {
        float Length;
        float Visible;
        std::vector<float> Cuts; ///< where parts begin and end
        float LastTexture; ///< what of the texture stands at the end
    } cases[] = {
        { 300, 300, { 0, 20, 20, 270, 270, 300 }, 1 },
        { 25, 25, { 0, 10, 10, 25 }, 1 }, // both ends squeezed, nothing between
        { 300, 145, { 0, 20, 20, 145 }, 0.45f }, // filled by half
    };
    for (const auto& each : cases) {
        Mesh mesh;
        FillPicture(mesh, {}, &picture, { 0, 0, each.Length, 50 }, {}, 1, { 0, 0, each.Visible, 50 });
        std::vector<float> cuts;
        // Each part has four corners, and its first and third lie on its left and right edge, so
        // steps of two collect where every part begins and ends.
        for (size_t corner = 0; corner < mesh.Vertices.size(); corner += 2)
            cuts.push_back(mesh.Vertices[corner].Position.X);
        EXPECT_EQ(cuts, each.Cuts);
        EXPECT_FLOAT_EQ(mesh.Vertices.back().Texture.X, each.LastTexture);
    }
}

}
