/*
 * Draws a scene with a kitten and compares pictures that the painter makes from what it has kept
 * with pictures made from nothing. A test changes the scene, takes a picture with Draw, which
 * repeats until the painter has caught up, and takes another with DrawAnew, which first makes the
 * painter lose what it kept. FindGreatestDifference then tells how far two pictures are apart.
 * DrawFrame draws only once, for the tests about what is shown while the painter may still be
 * behind.
 */
#include "engine/Transform.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/DrawSystem.h"
#include "engine/graphics/Painter.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/graphics/Window.h"
#include "engine/models/ModelRenderer.h"
#include "support/SceneTest.h"

#include <algorithm>
#include <cstdlib>
#include <functional>

namespace Morvane::Engine {

/// A kitten between two squares, drawn into a window that nobody sees.
class ModelPainterTest : public SceneTest {
protected:
    static constexpr Vector2Int Size { 192, 256 };

    // Must happen before the first window is made, as SDL chooses its video driver when video
    // starts. The 1 replaces a driver that the environment may already name.
    static void SetUpTestSuite() { setenv("SDL_VIDEODRIVER", "offscreen", 1); }

    // Runs after the members below are made, so the kitten, both squares, the window and the
    // painter exist before the size and the camera are set.
    ModelPainterTest()
    {
        Display::SetWindowSize(Size);
        SceneObject::Create("Camera").Add<Camera>().SetOrthographicSize(1.5f);
    }

    // The order decides on which side of the kitten the square lies: Behind has -1 and Before has
    // 1.
    static Transform& AddSquare(int order, Vector2 place)
    {
        auto& object = SceneObject::Create("Square");
        auto& square = object.Add<SpriteRenderer>();
        square.SetSize({ 0.5f, 0.5f });
        square.SetSorting(0, order);
        square.SetColor({ 0, 0, 1, 1 });
        object.GetTransform().SetPosition(place);
        return object.GetTransform();
    }

    // The tests count on a turn replacing the one before it: an empty one brings the bone back to
    // rest.
    void TurnBone(const char* name, Vector3 degrees)
    {
        Kitten.SetBone(Kitten.GetModel()->FindBone(name), Quaternion::FromEuler(degrees));
    }

    Bitmap Draw()
    {
        auto& drawing = World->GetSystem<DrawSystem>();
        drawing.Build();
        return Draw(drawing.GetList());
    }

    /// Without waiting for anything.
    Bitmap DrawFrame()
    {
        auto& drawing = World->GetSystem<DrawSystem>();
        drawing.Build();
        _painter.Draw(drawing.GetList(), Size);
        return _painter.ReadBack(Size);
    }

    Bitmap Draw(const DrawList& list)
    {
        // The same list is drawn at least once and then until nothing is outstanding, so the
        // picture does not depend on how many frames the painter needs.
        do
            _painter.Draw(list, Size);
        while (_painter.IsBehind());
        return _painter.ReadBack(Size);
    }

    Bitmap DrawAnew()
    {
        // This list is the one built last and may be out of date, which does no harm: the Draw
        // below builds a new one with all changes made since.
        _painter.Draw(World->GetSystem<DrawSystem>().GetList(), { 8, 8 }); // nothing that is kept fits another window
        return Draw();
    }

    /// Of 4 pixels in a square: single hairs may lie otherwise.
    static int FindGreatestDifference(const Bitmap& first, const Bitmap& second)
    {
        // Halving twice turns 192 by 256 pixels into 48 by 64. The result is the greatest distance
        // within one colour value, not a sum over the picture, so one wrong spot is enough to fail
        // a test.
        const Bitmap left = first.Halve().Halve();
        const Bitmap right = second.Halve().Halve();
        int greatest = 0;
        for (size_t i = 0; i < left.Pixels.size(); ++i)
            greatest = std::max(greatest, std::abs(left.Pixels[i] - right.Pixels[i]));
        return greatest;
    }

    // Members are made in this order, so the kitten is loaded before the squares, and the window
    // before the painter.
    ModelRenderer& Kitten = *Load(R"({ "name": "Kitten", "position": [ 0, -1 ],
        "components": [ { "type": "ModelRenderer", "model": "models/kitten" } ] })")
                                 .Get<ModelRenderer>();
    Transform& Behind = AddSquare(-1, { 0.6f, 0.8f });
    Transform& Before = AddSquare(1, { -0.4f, -0.6f });

private:
    Window _window { "Test", Size };
    Painter _painter;
};

TEST_F(ModelPainterTest, WhatIsKeptOfAPictureLooksAsIfDrawnAnew)
{
    // The cases build on one another in a single scene, so their order matters. The friend must be
    // loaded before it bends, walks and goes, and the kitten finally walks to the square that has
    // just come beside it.
    const struct {
        const char* Change;
        std::function<void()> Make;
    } cases[] = {
        { "the tail wags", [&] { TurnBone("Tail1", { 0, 0, 40 }); } },
        { "the tail wags a little", [&] { TurnBone("Tail1", { 0, 0, 37 }); } },
        { "the head turns", [&] { TurnBone("Head", { 0, 30, 15 }); } },
        { "the chest bends", [&] { TurnBone("Chest", { 0, 0, 10 }); } },
        { "the eyes close", [&] { Kitten.Values.Set("_Closed", 1); } },
        { "the fur becomes dirty", [&] { Kitten.Values.Set("_DirtFactor", 1); } },
        { "a gleam runs over the fur", [&] { Kitten.Values.Set("_PingFactor", 0.5f); } },
        { "the fur becomes tousled", [&] { Kitten.Values.Set("_FurColor", Vector4 { 1, 1, 1, 1 }); } },
        { "the fur becomes blue", [&] { Kitten.Values.Set("_FurColor", Vector4 { 0.2f, 0.4f, 0.9f, 1 }); } },
        { "something moves behind it", [&] { Behind.SetPosition({ -0.6f, 0.6f }); } },
        { "something moves before it", [&] { Before.SetPosition({ 0.4f, 0.4f }); } },
        { "something comes before it", [&] { AddSquare(1, { 0.4f, -0.6f }); } },
        { "something goes behind it", [&] { Behind.GetObject().SetActive(false); } },
        { "another body comes before it",
            [&] {
                Load(R"({ "name": "Friend", "position": [ 0.3, -1.2 ], "components": [
                    { "type": "ModelRenderer", "model": "models/kitten", "colors": { "fur": "#2040E0" }, "order": 2 } ] })");
            } },
        { "that one bends",
            [&] {
                auto& other = Get<ModelRenderer>("Friend");
                other.SetBone(other.GetModel()->FindBone("Head"), Quaternion::FromEuler({ 0, 0, 20 }));
            } },
        { "that one walks away", [&] { GetObject("Friend").GetTransform().SetPosition({ -0.3f, -1 }); } },
        { "that one goes", [&] { GetObject("Friend").SetActive(false); } },
        { "it turns round", [&] { Kitten.GetTransform().SetRotation(Quaternion::FromEuler({ 0, 120, 0 })); } },
        { "it walks away", [&] { Kitten.GetTransform().SetPosition({ -0.7f, -1.2f }); } },
        { "something comes beside it", [&] { AddSquare(-1, { 0.9f, 0.3f }); } },
        { "it walks there", [&] { Kitten.GetTransform().SetPosition({ 0.7f, -1 }); } },
    };
    Bitmap before = Draw();
    for (const auto& [change, make] : cases) {
        make();
        const Bitmap kept = Draw();
        // Without this check a change that shows nowhere would pass the next comparison for
        // nothing.
        EXPECT_GT(FindGreatestDifference(before, kept), 30) << change << ": nothing is seen of it";
        // The fresh picture is both the measure for the kept one and the start of the next case,
        // so errors do not add up.
        before = DrawAnew();
        EXPECT_LT(FindGreatestDifference(kept, before), 30) << change << ": something of it is not seen";
    }
}

TEST_F(ModelPainterTest, APoseThatReturnsLooksAsIfDrawnAnew)
{
    const struct {
        const char* Meanwhile;
        std::function<void()> Make;
    } cases[] = {
        { "nothing happens", [] {} },
        { "something moves behind it", [&] { Behind.SetPosition({ 0.3f, 0.9f }); } },
        { "something moves before it", [&] { Before.SetPosition({ 0.1f, 0.1f }); } },
        { "the tail wags", [&] { TurnBone("Tail1", { 0, 0, 20 }); } },
        { "the eyes close", [&] { Kitten.Values.Set("_Closed", 1); } },
        { "it walks away", [&] { Kitten.GetTransform().SetPosition({ 0.3f, -1 }); } },
    };
    // Each round shows a pose, leaves it, changes something else and returns to it. What the
    // painter may have kept of the pose must then not bring back the old surroundings, tail or
    // eyes. Changes stay for the later rounds.
    Draw();
    for (const auto& [meanwhile, make] : cases) {
        TurnBone("Head", { 0, 0, 2.5f });
        Draw();
        TurnBone("Head", {});
        Draw();
        make();
        Draw();
        TurnBone("Head", { 0, 0, 2.5f });
        const Bitmap returned = Draw();
        EXPECT_LT(FindGreatestDifference(returned, DrawAnew()), 50) << meanwhile;
    }
}

TEST_F(ModelPainterTest, ABodyThatLeapsUpIsWholeInAMoment)
{
    // Draw finishes the flattened body, so nearly all of the upright one is new to the painter.
    // Two single frames may be incomplete, but the third must be whole.
    Kitten.GetTransform().SetLocalScale({ 1, 0.05f, 1 });
    Draw();
    Kitten.GetTransform().SetLocalScale({ 1, 1, 1 });
    DrawFrame();
    DrawFrame();
    const Bitmap third = DrawFrame();
    EXPECT_LT(FindGreatestDifference(third, DrawAnew()), 30);
}

TEST_F(ModelPainterTest, ABodyThatMovesFastIsShownWithTheFurOfItsPose)
{
    // One number moves leg, head and tail together: at 0.6 the leg is turned by -72 and -12
    // degrees, the head by 18 and the tail by 24.
    const auto wave = [&](float part) {
        TurnBone("LegLeft", { -120 * part, 0, -20 * part });
        TurnBone("Head", { 0, 30 * part, 0 });
        TurnBone("Tail1", { 0, 0, 40 * part });
    };
    Draw();
    for (const bool isWindowNew : { false, true }) {
        wave(0.2f);
        isWindowNew ? DrawAnew() : Draw();
        wave(0.6f);
        DrawFrame(); // the fur alone
        wave(1);
        // The pose is already at 1, but the picture must match the one at 0.6, whose fur the frame
        // before has made. Body and fur may be late together, but never of two different poses.
        const Bitmap shown = DrawFrame();
        // Goes back to the pose that was shown, as DrawAnew draws the present one.
        wave(0.6f);
        EXPECT_LT(FindGreatestDifference(shown, DrawAnew()), 30) << (isWindowNew ? "in a new window" : "");
    }
}

/// Only the hindmost body is kept in parts.
TEST_F(ModelPainterTest, APawBeforeTheFaceCoversItWhetherTheBodyIsKeptInPartsOrNot)
{
    TurnBone("LegLeft", { -125, 0, -20 });
    const Bitmap inParts = Draw();
    // With order -2 this body becomes the hindmost in place of the kitten, which is therefore no
    // longer kept in parts. It stands far aside so that the picture should stay the same.
    Load(R"({ "name": "Unseen", "position": [ 9, 9 ], "components": [
        { "type": "ModelRenderer", "model": "models/kitten", "order": -2 } ] })");
    EXPECT_LT(FindGreatestDifference(inParts, Draw()), 10);
}

TEST_F(ModelPainterTest, WhatShinesThroughIsDrawnOnceWhereChangesCross)
{
    // The bars cross in a square of 0.2 by 0.2 and both change at once, so that place belongs to
    // two changes. Red at half strength from two bars covers 1 - 0.5 * 0.5 = 0.75 there. Drawing
    // both twice would cover 1 - 0.0625, about 0.94.
    std::vector<SpriteRenderer*> bars;
    for (const Vector2 size : { Vector2 { 0.2f, 0.7f }, Vector2 { 0.7f, 0.2f } }) {
        auto& bar = *AddSquare(2, { -0.4f, 1.1f }).GetObject().Get<SpriteRenderer>();
        bar.SetSize(size);
        bars.push_back(&bar);
    }
    Draw();
    for (auto* bar : bars)
        bar->SetColor({ 1, 0, 0, 0.5f });
    const Bitmap kept = Draw();
    EXPECT_LT(FindGreatestDifference(kept, DrawAnew()), 10);
}

TEST_F(ModelPainterTest, ABodyHasTheColoursThatContentGivesIt)
{
    const Bitmap ginger = Draw();
    // The blue one stands in the same place with the same pose, so only the colour can make the
    // difference.
    Kitten.GetObject().SetActive(false);
    Load(R"({ "name": "Blue", "position": [ 0, -1 ],
        "components": [ { "type": "ModelRenderer", "model": "models/kitten", "colors": { "fur": "#2040E0" } } ] })");
    EXPECT_GT(FindGreatestDifference(ginger, Draw()), 30);
}

TEST_F(ModelPainterTest, AnOpenEyeEndsWhereTheHeadDoes)
{
    Kitten.GetObject().SetActive(false);
    const Bitmap nobody = Draw();
    Kitten.GetObject().SetActive(true);
    for (const float degrees : { -100.f, -80.f, -60.f, -40.f, 40.f, 60.f, 80.f, 100.f }) {
        Kitten.GetTransform().SetRotation(Quaternion::FromEuler({ 0, degrees, 0 }));
        Kitten.Values.Set("_Closed", 1);
        const Bitmap closed = Draw();
        Kitten.Values.Set("_Closed", 0);
        const Bitmap open = Draw();
        int beyond = 0;
        // Counts colour values where the closed eye leaves the background untouched but the open
        // one changes it, which means that the eye is painted outside the head. One pixel can
        // count several times, once for each of its values.
        for (size_t i = 0; i < open.Pixels.size(); ++i)
            beyond += closed.Pixels[i] == nobody.Pixels[i] && std::abs(open.Pixels[i] - nobody.Pixels[i]) > 30;
        EXPECT_LT(beyond, 10) << degrees;
    }
}

TEST_F(ModelPainterTest, HairsBeforeTheBodyShowTheBody)
{
    // The head looks away, so that no part of the body is the nearest everywhere.
    TurnBone("Head", { -20, 46, 8 });
    // The wall fills the background behind the kitten. Changing it from blue to yellow takes the
    // blue value from full to none wherever it is bare, while the body's own colours stay.
    auto& wall = *AddSquare(-1, { 0, 0 }).GetObject().Get<SpriteRenderer>();
    wall.SetSize({ 4, 4 });
    const Bitmap beforeBlue = Draw();
    wall.SetColor({ 1, 1, 0, 1 });
    const Bitmap beforeYellow = Draw();
    const auto isWallSeen = [&](int x, int y) {
        // Four values for each pixel, blue being the third: x 80 and y 90 give (90 * 192 + 80) * 4
        // + 2 = 69442.
        const size_t blue = (size_t(y) * Size.X + size_t(x)) * 4 + 2;
        return std::abs(beforeBlue.Pixels[blue] - beforeYellow.Pixels[blue]) > 60;
    };
    int holes = 0;
    // Looks at 30 by 110 single pixels without halving, as a hole between hairs may be that small.
    for (int x = 80; x < 110; ++x) // between head and chest
        for (int y = 90; y < 200; ++y)
            holes += isWallSeen(x, y);
    EXPECT_EQ(holes, 0);
}

TEST_F(ModelPainterTest, ABodyFades)
{
    const Bitmap whole = Draw();
    // A copy, so that the fading stays out of the system's own list. It holds the kitten even
    // after the object is switched off, which the last check needs.
    DrawList list = World->GetSystem<DrawSystem>().GetList();
    list.Models.front().Alpha = 0.5f;
    const Bitmap half = Draw(list);
    Kitten.GetObject().SetActive(false);
    const Bitmap none = Draw();
    EXPECT_GT(FindGreatestDifference(whole, half), 30);
    EXPECT_GT(FindGreatestDifference(half, none), 30);

    // At 0 the body must leave no trace, hence the much smaller limit.
    list.Models.front().Alpha = 0;
    EXPECT_LT(FindGreatestDifference(Draw(list), none), 3);
}

}
