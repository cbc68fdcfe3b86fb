/*
 * Builds small scenes and checks what DrawSystem draws, in which order, and what it finds under a
 * point. Every square and tile carries its letter both as its name and in the red of its colour,
 * so the order can be read from the finished vertices and compared as a short string. GetOrder
 * builds the list before reading it, while HitTest asks directly. Each test has its own world and
 * camera.
 */
#include "engine/graphics/DrawSystem.h"

#include "engine/Transform.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/SortingGroup.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "engine/ui/RectMask.h"

#include <gtest/gtest.h>

namespace Morvane::Engine {

class DrawSystemTest : public testing::Test {
protected:
    // The body runs after the members are set up, so there is a world by the time the camera is
    // created.
    DrawSystemTest() { SceneObject::Create("Camera").Add<Camera>(); }

    /// A plain square of one world unit. Its name is the letter under which the tests see it.
    SceneObject& Square(char name, int layer = 0, int order = 0, SceneObject* parent = nullptr)
    {
        auto& object = SceneObject::Create(std::string(1, name), parent);
        auto& renderer = object.Add<SpriteRenderer>();
        renderer.SetSize({ 1, 1 });
        renderer.SetSorting(layer, order);
        renderer.SetTouchable(true);
        Mark(renderer, name);
        return object;
    }

    /// A square of 100 stage units on a canvas.
    SceneObject& Tile(char name, SceneObject& parent)
    {
        auto& object = SceneObject::Create(std::string(1, name), &parent);
        object.Add<RectTransform>();
        Mark(object.Add<Image>(), name);
        return object;
    }

    static SceneObject& MakeCanvas(CanvasMode mode = CanvasMode::Overlay)
    {
        auto& object = SceneObject::Create("Canvas");
        object.Add<RectTransform>();
        object.Add<Canvas>().SetMode(mode);
        return object;
    }

    /// What is drawn, from back to front.
    std::string GetOrder()
    {
        _drawing.Build();
        std::string order;
        const auto& list = _drawing.GetList();
        // A square is drawn with six indices, so every sixth one begins the next square. The
        // lowest byte of its colour is the red in which Mark has put the letter.
        for (size_t i = 0; i < list.Indices.size(); i += 6)
            order += char(list.Vertices[list.Indices[i]].Color & 255);
        return order;
    }

    std::string HitTest(Vector2 screenPoint)
    {
        std::string names;
        for (const auto& hit : _drawing.HitTest(screenPoint))
            names += hit->GetName();
        return names;
    }

    World _world;
    // Refers into the world, and so has to be declared after it.
    DrawSystem& _drawing = _world.GetSystem<DrawSystem>();
    const Vector2 _middle = Vector2(Display::GetSize()) / 2;

private:
    // The letter 'a' is 97; as 97 / 255 it is packed into the byte 97 again.
    static void Mark(Renderer& renderer, char name) { renderer.SetColor({ float(name) / 255, 0, 0, 1 }); }
};

TEST_F(DrawSystemTest, DrawsByLayerThenOrderThenTree)
{
    Square('a', 1, 0);
    Square('b', 0, 5);
    Square('c', 0, 5);
    auto& d = Square('d', 0, -1);
    EXPECT_EQ(GetOrder(), "dbca");

    d.Get<SpriteRenderer>()->SetSortingLayer(2);
    // Being first among its siblings does not help d: the tree decides only between equal layers
    // and orders, as with b and c above.
    d.SetSiblingIndex(0);
    EXPECT_EQ(GetOrder(), "bcad");
}

TEST_F(DrawSystemTest, AGroupKeepsItsRenderersTogether)
{
    auto& group = SceneObject::Create("Group");
    group.Add<SortingGroup>().SetSorting(1, 0);
    // Layer 9 counts only against b inside the group. Towards the others the group stands in layer
    // 1 as a whole, so c in layer 2 still lies over it.
    Square('a', 9, 0, &group);
    Square('b', 0, 0, &group);
    Square('c', 2, 0);
    Square('d', 0, 0);
    EXPECT_EQ(GetOrder(), "dbac");

    group.Get<SortingGroup>()->SetEnabled(false);
    EXPECT_EQ(GetOrder(), "bdca") << "each stands for itself again";
}

TEST_F(DrawSystemTest, APushedSortingLastsUntilAllPushesAreReleased)
{
    auto a = Square('a').Get<SpriteRenderer>();
    Square('b', 1);
    // The inner push ends with its scope, and a falls back to layer 2, still over b in layer 1.
    // Only the release of the first push takes it to its own layer 0, below b.
    auto first = a->PushSorting(2, 0);
    {
        auto second = a->PushSorting(3, 7);
        EXPECT_EQ(a->GetSortingOrder(), 7);
    }
    EXPECT_EQ(GetOrder(), "ba");
    first.Release();
    EXPECT_EQ(GetOrder(), "ab");
}

TEST_F(DrawSystemTest, CanvasesFollowTheTreeAndOverlaysLieOverTheWorld)
{
    auto& overlay = MakeCanvas();
    auto& a = Tile('a', overlay);
    Tile('b', a);
    Tile('c', overlay);
    auto& board = MakeCanvas(CanvasMode::World);
    board.Get<Canvas>()->SetSorting(1, 0);
    Tile('d', board);
    Square('e', 2);
    Square('f', 0);
    // The world comes first by layer: f in 0, the board with d in 1, e in 2. The overlay follows
    // in tree order, with b right after its parent a.
    EXPECT_EQ(GetOrder(), "fdeabc");

    // b moves along with its parent, so c is now drawn before both.
    a.SetSiblingIndex(1);
    EXPECT_EQ(GetOrder(), "fdecab");
    overlay.SetActive(false);
    EXPECT_EQ(GetOrder(), "fde");
}

TEST_F(DrawSystemTest, TellsWhetherThePictureHasChanged)
{
    auto& a = Square('a');
    EXPECT_TRUE(_drawing.Build());
    EXPECT_FALSE(_drawing.Build());

    a.GetTransform().SetLocalX(1);
    EXPECT_TRUE(_drawing.Build());
    // Setting the value it already has leaves the picture as it was. Each Build is compared with
    // the one before, so the order of these calls matters.
    a.GetTransform().SetLocalX(1);
    EXPECT_FALSE(_drawing.Build());
    Camera::GetMain()->SetOrthographicSize(3);
    EXPECT_TRUE(_drawing.Build());
    a.DestroyNow();
    EXPECT_TRUE(_drawing.Build());
}

TEST_F(DrawSystemTest, AFadedGroupFadesWhatIsBelowIt)
{
    auto& canvas = MakeCanvas();
    auto& outer = Tile('a', canvas);
    outer.Add<CanvasGroup>().SetAlpha(0.5f);
    auto& inner = Tile('b', outer);
    inner.Add<CanvasGroup>().SetAlpha(0.5f);
    _drawing.Build();
    const auto& vertices = _drawing.GetList().Vertices;
    // The top byte is the alpha. Nested groups multiply: 0.5 gives 128, and 0.5 * 0.5 = 0.25 gives
    // 64.
    EXPECT_EQ(vertices.front().Color >> 24, 128u);
    EXPECT_EQ(vertices.back().Color >> 24, 64u);
}

TEST_F(DrawSystemTest, HitsTheForemostFirst)
{
    Square('a', 0);
    Square('b', 1).GetTransform().SetLocalX(0.6f);
    Square('c', 2).Get<SpriteRenderer>()->SetTouchable(false);
    // a reaches from -0.5 to 0.5 and b from 0.1 to 1.1, so this point meets both and the middle
    // only a. The untouchable c lies in front of them but lets the touch through.
    EXPECT_EQ(HitTest(_middle + Vector2 { 30, 0 }), "ba");
    EXPECT_EQ(HitTest(_middle), "a");

    auto& canvas = MakeCanvas();
    auto& panel = Tile('p', canvas);
    panel.Add<RectMask>();
    // The tile is 300 wide, but the mask leaves only the 100 of its parent, 50 to each side. A
    // point 100 to the right therefore misses it and reaches b behind.
    Tile('q', panel).Get<RectTransform>()->SetSizeDelta({ 300, 300 });
    EXPECT_EQ(HitTest(_middle), "qpa");
    EXPECT_EQ(HitTest(_middle + Vector2 { 100, 0 }), "b") << "masked";
    // A group that cannot be touched takes its own panel and the tile below it out of the search.
    panel.Add<CanvasGroup>().SetTouchable(false);
    EXPECT_EQ(HitTest(_middle), "a");
}

TEST_F(DrawSystemTest, OnlyWhatLiesAcrossTheEdgeOfTheShownZoneNeedsTheEffect)
{
    for (int x = 0; x < 3; ++x) {
        auto& square = Square(char('a' + x));
        square.GetTransform().SetLocalPosition({ float(x) * 2, 0 });
        square.Get<SpriteRenderer>()->Values.Set("_ZoneClippingFactor", 1);
    }
    EXPECT_EQ(GetOrder(), "abc") << "no zone is set";

    // The zone ends at x = 2. a, up to 0.5, lies inside and needs no effect; b, from 1.5 to 2.5,
    // crosses the edge and gets one; c begins at 3.5 and is not drawn at all.
    _drawing.GlobalValues.Set("_worldClipRect", Vector4 { -5, -5, 2, 5 });
    EXPECT_EQ(GetOrder(), "ab");
    const auto& list = _drawing.GetList();
    ASSERT_EQ(list.Batches.size(), 2u);
    EXPECT_EQ(list.Batches[0].State.Effect, -1);
    EXPECT_EQ(list.Effects.at(size_t(list.Batches[1].State.Effect)).Area, Rect::Between({ -5, -5 }, { 2, 5 }));
}

TEST_F(DrawSystemTest, ARendererCanHaveAnAreaOfItsOwnToShowIn)
{
    auto& values = Square('a').Get<SpriteRenderer>()->Values;
    values.Set("_ClipRect", Vector4 { -5, 0, 5, 5 });
    EXPECT_EQ(GetOrder(), "a");
    // Held by reference, so the last check sees the list as the latest GetOrder has built it.
    const auto& list = _drawing.GetList();
    EXPECT_EQ(list.Effects.at(size_t(list.Batches.at(0).State.Effect)).Area, Rect::Between({ -5, 0 }, { 5, 5 }));

    // The area now begins at y = 2, above the square, which ends at 0.5, so nothing is left to
    // draw.
    values.Set("_ClipRect", Vector4 { -5, 2, 5, 5 });
    EXPECT_EQ(GetOrder(), "");
    // A vector of zeros counts as no area at all, not as an empty one, so the square is whole
    // again.
    values.Set("_ClipRect", Vector4());
    EXPECT_EQ(GetOrder(), "a");
    EXPECT_EQ(list.Batches.at(0).State.Effect, -1);
}

}
