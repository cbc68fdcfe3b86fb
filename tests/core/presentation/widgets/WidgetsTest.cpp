/*
 * Tries small interface widgets one at a time: layout on a ring, texts that react, type themselves
 * or carry links, rectangles that follow others, and panels that adapt to the window. A test
 * describes its objects in JSON, changes a text, a window size or a place in the world, and runs a
 * frame before it looks, as the widgets do their work there. Positions are mostly compared through
 * At, in the space of the parent and without depth.
 */
#include "core/blocks/widgets/RadialLayoutGroup.h"
#include "core/blocks/widgets/TextChangeHandlers.h"
#include "core/presentation/TransformLookupContextRegistrator.h"
#include "core/presentation/TransformLookupSystem.h"
#include "core/presentation/widgets/UIUtils.h"
#include "engine/Transform.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/graphics/Display.h"
#include "engine/graphics/DrawSystem.h"
#include "engine/graphics/TextLabel.h"
#include "engine/input/Pointers.h"
#include "engine/platform/Browser.h"
#include "engine/ui/Canvas.h"
#include "support/InjectedSceneTest.h"

#include <tuple>

namespace Morvane::Core {

using Engine::RectTransform;
using Engine::Vector2;

class WidgetsTest : public InjectedSceneTest {
protected:
    Vector2 At(const std::string& path) { return GetObject(path).GetTransform().GetLocalPosition().Flat(); }
};

TEST_F(WidgetsTest, ARingHasRoomForAll)
{
    Load(R"({ "name": "Ring", "components": [ { "type": "RectTransform", "size": [220, 300] },
            { "type": "RadialLayoutGroup", "padding": { "left": 20 } } ],
        "children": [ { "name": "0", "components": [ { "type": "RectTransform" } ] }, { "name": "1", "components": [ { "type": "RectTransform" } ] },
            { "name": "2", "components": [ { "type": "RectTransform" } ] }, { "name": "3", "components": [ { "type": "RectTransform" } ] } ] })");
    RunFrame();
    // The left padding of 20 leaves 200 by 300. The smaller side gives a radius of 100, and the
    // middle moves right by half the padding, to 10. Four children stand 90 degrees apart,
    // beginning at the right and going clockwise.
    const Vector2 places[] { { 110, 0 }, { 10, -100 }, { -90, 0 }, { 10, 100 } };
    for (int i = 0; i < 4; ++i) {
        const auto path = "Ring/" + std::to_string(i);
        EXPECT_LT((At(path) - places[i]).Length(), 0.01f) << i;
        const auto up = GetObject(path).GetTransform().GetRotation() * Engine::Vector3(0, 1, 0);
        // Subtracting the middle and dividing by the radius gives the unit vector outwards. A dot
        // product near 1 means that the child's up points the same way.
        EXPECT_GT(Dot(up, Engine::Vector3((places[i] - Vector2 { 10, 0 }) / 100)), 0.99f) << "they stand on the ring";
    }
    // Start at 90 degrees, which is the bottom, and spread over 180. The step is 180 / 4 = 45, so
    // child 2 stands at 90 + 2 * 45 = 180, on the left.
    Get<RadialLayoutGroup>("Ring").SetAngles(90, 180);
    RunFrame();
    EXPECT_LT((At("Ring/0") - Vector2 { 10, -100 }).Length(), 0.01f);
    EXPECT_LT((At("Ring/2") - Vector2 { -90, 0 }).Length(), 0.01f);
}

TEST_F(WidgetsTest, TextsAnswerWhenTheyChange)
{
    LoadAsset("jump", R"({ "type": "Clip", "length": 0.1 })");
    Load(
        R"({ "name": "Coins", "components": [ { "type": "TextLabel", "text": "3" }, { "type": "ClipPlayer", "clip": "jump" },
        { "type": "AnimatedText" }, { "type": "NotifyingText" } ] })");
    Counter changes(Get<NotifyingText>("Coins").TextChanged);
    // The label already holds "3", so setting it again is no change, and neither is the second
    // "4".
    for (const auto& [text, isNew] : { std::pair("3", false), { "4", true }, { "4", false }, { "5", true } }) {
        const int before = changes;
        Get<Engine::TextLabel>("Coins").SetText(text);
        RunFrame();
        // The counter runs on through the loop, so only its growth in this step counts: 1 for a
        // new text, 0 for the same.
        EXPECT_EQ(changes - before, isNew) << text;
        EXPECT_EQ(Get<Engine::ClipPlayer>("Coins").IsPlaying(), isNew) << text;
        // Longer than the clip of 0.1, so that it has ended and cannot be mistaken for a new jump
        // in the next step.
        Run(Seconds(0.2f));
    }
}

TEST_F(WidgetsTest, AClipWritesAText)
{
    // The progress rises evenly from 0 to 1 in 0.9 seconds, so after 0.45 half of the text is
    // written.
    LoadAsset("write",
        R"({ "type": "Clip", "tracks": { "RichTextTeletypeController._progress": [ [0, 0], [0.9, 1, "straight"] ] } })");
    Load(R"({ "name": "Camera", "components": [ { "type": "Camera" } ] })");
    Load(
        R"({ "name": "Phrase", "components": [ { "type": "TextLabel", "text": "Good-paws" }, { "type": "RichTextTeletypeController" },
        { "type": "ClipPlayer", "clip": "write" } ] })");
    Engine::DrawSystem drawing;
    const auto countLetters = [&] {
        drawing.Build();
        // A letter is drawn as four vertices. The count covers the whole drawing, so nothing else
        // visible may be in the scene.
        return int(drawing.GetList().Vertices.size()) / 4;
    };
    EXPECT_EQ(countLetters(), 9);
    Get<Engine::ClipPlayer>("Phrase").Play();
    Run(Seconds(0.45f));
    // Half of nine letters is 4.5, so 4 to 6 are accepted.
    EXPECT_NEAR(countLetters(), 5, 1);
    Run(Seconds(0.5f));
    EXPECT_EQ(countLetters(), 9);
}

TEST_F(WidgetsTest, ALinkInATextOpensItsPage)
{
    std::string opened;
    // Catches the address instead of opening a real page. The opener refers to a local variable,
    // so the previous one must be put back before the test ends.
    const auto previous = Engine::Browser::SetOpener([&](const std::string& address) { opened = address; });
    Load(R"({ "name": "Screen", "components": [ { "type": "RectTransform" }, { "type": "Canvas" } ], "children": [
        { "name": "Thanks", "components": [ { "type": "RectTransform", "size": [600, 100] }, { "type": "Hyperlink" },
            { "type": "TextLabel", "text": "<link=https://example.org/paws>Thanks to all paws</link>" } ] } ] })");
    RunFrame();
    const Vector2 middle = Vector2(Engine::Display::GetSize()) / 2;
    World->GetSystem<Engine::Pointers>().Press(0, middle);
    World->GetSystem<Engine::Pointers>().Release(0, middle);
    RunFrame();
    Engine::Browser::SetOpener(previous);
    EXPECT_EQ(opened, "https://example.org/paws");
}

TEST_F(WidgetsTest, RectanglesFitEachOther)
{
    struct Case {
        const char* Widget;
        Vector2 Size;
        Vector2 Scale;
    };
    // The aspect ratio is a factor for the side that follows: 80 * 0.5 = 40 high, or 20 * 3 = 60
    // wide. The scale adapter divides the parent's size by the reference and multiplies by the
    // factor: 400 / 100 * 0.5 = 2 and 200 / 100 * 0.5 = 1. Without a reference the scale stays 1.
    const Case cases[] {
        { R"({ "type": "LayoutElementAspectRatioFitter", "_aspectMode": "WidthControlsHeight", "_aspectRatio": 0.5 },
            { "type": "ContentFitter", "height": "Preferred" })",
            { 80, 40 }, { 1, 1 } },
        { R"({ "type": "LayoutElementAspectRatioFitter", "_aspectMode": "HeightControlsWidth", "_aspectRatio": 3 },
            { "type": "ContentFitter", "width": "Preferred" })",
            { 60, 20 }, { 1, 1 } },
        { R"({ "type": "ParentRectSizeToScaleAdapter", "_referenceSize": [100, 100], "_scaleFactor": 0.5 })",
            { 80, 20 }, { 2, 1 } },
        { R"({ "type": "ParentRectSizeToScaleAdapter" })", { 80, 20 }, { 1, 1 } },
        { R"({ "type": "SizeSetterFromTransform", "_rectFrom": "@Room" })", { 400, 200 }, { 1, 1 } },
    };
    for (const auto& [widget, size, scale] : cases) {
        // The room is scaled by 3, which must not show in the results: sizes are taken from the
        // rectangle itself, 400 by 200.
        auto& room = Load(
            R"({ "name": "Room", "scale": [3, 3], "components": [ { "type": "RectTransform", "size": [400, 200] } ],
            "children": [ { "name": "Picture", "components": [ { "type": "RectTransform", "size": [80, 20] }, )" +
            std::string(widget) + " ] } ] }");
        RunFrame();
        const auto& picture = Get<RectTransform>("Room/Picture");
        EXPECT_EQ(picture.GetSize(), size) << widget;
        EXPECT_EQ(picture.GetLocalScale().Flat(), scale) << widget;
        // Removed at once, so that the path "Room/Picture" finds the new picture in the next
        // round.
        room.DestroyNow();
    }
}

TEST_F(WidgetsTest, ASignStaysOverItsPlaceInTheWorld)
{
    Provide<TransformLookupSystem, TransformLookupContextRegistrator>();
    LoadAsset("Pet", R"({ "type": "TransformLookupId" })");
    LoadAsset("Nobody", R"({ "type": "TransformLookupId" })");
    Load(R"({ "name": "Camera", "components": [ { "type": "Camera" } ] })");
    Load(
        R"({ "name": "Places", "components": [ { "type": "TransformLookupSystem" }, { "type": "TransformLookupContextRegistrator" } ] })");
    Load(
        R"({ "name": "Pet", "position": [1, 2], "components": [ { "type": "TransformLookupRegistrator", "_id": "Pet" } ] })");
    Load(R"({ "name": "Screen", "components": [ { "type": "RectTransform" }, { "type": "Canvas" } ], "children": [
        { "name": "Sign", "components": [ { "type": "RectTransform" }, { "type": "UiTransformFollower", "_followToId": "Pet" } ] },
        { "name": "Lost", "components": [ { "type": "RectTransform", "position": [7, 0] }, { "type": "UiTransformFollower", "_followToId": "Nobody" } ] } ] })");
    RunFrame();
    // One unit of the world is 112 on the canvas here, so (1, 2) becomes (112, 224).
    EXPECT_LT((At("Screen/Sign") - Vector2 { 112, 224 }).Length(), 0.1f);
    // Nobody is registered under this id, so the follower leaves its object where it was.
    EXPECT_EQ(At("Screen/Lost"), (Vector2 { 7, 0 }));
    GetObject("Pet").GetTransform().SetPosition({ -1, 0 });
    RunFrame();
    EXPECT_LT((At("Screen/Sign") - Vector2 { -112, 0 }).Length(), 0.1f);

    const auto& sign = GetObject("Screen/Sign").GetTransform();
    // The sign now stands at -112, so the middle of the screen lies 112 to its right.
    EXPECT_LT((UIUtils::ScreenPointToLocalPointInRectangle(sign, { 540, 960 }) - Vector2 { 112, 0 }).Length(), 0.1f);
}

TEST_F(WidgetsTest, WhatBelongsToAnEdgeStandsAtTheWindowsOwn)
{
    Load(R"({ "name": "Screen", "components": [ { "type": "RectTransform" }, { "type": "Canvas" } ], "children": [
        { "name": "Coins", "components": [ { "type": "RectTransform", "anchorMin": [0, 1], "anchorMax": [0, 1], "position": [160, -92] }, { "type": "AtWindowEdge" } ] },
        { "name": "Settings", "components": [ { "type": "RectTransform", "anchorMin": [1, 1], "anchorMax": [1, 1], "position": [-84, -96] }, { "type": "AtWindowEdge" } ] } ] })");
    // The shift is how far the window's edge lies beyond the usual one: coins go left by it,
    // settings go right. For 966 that is 160 - 966 = -806 and 966 - 84 = 882. A narrow window
    // shifts nothing, and the return to the first size shows that shifts do not add up.
    for (const auto& [window, shift] : { std::pair(Engine::Vector2Int(1080, 1920), 0.f), { { 540, 1920 }, 0 },
             { { 1280, 800 }, 966 }, { { 1920, 1080 }, 1137 }, { { 3000, 800 }, 2214 }, { { 1080, 1920 }, 0 } }) {
        Engine::Display::SetWindowSize(window);
        RunFrame();
        EXPECT_NEAR(At("Screen/Coins").X, 160 - shift, 2) << window.X;
        EXPECT_NEAR(At("Screen/Settings").X, shift - 84, 2) << window.X;
    }
}

TEST_F(WidgetsTest, APopupGrowsWithTheWindowAsFarAsThereIsRoom)
{
    Load(
        R"({ "name": "Low", "components": [ { "type": "RectTransform", "size": [900, 880] }, { "type": "WideWindowScale" } ] })");
    Load(
        R"({ "name": "High", "components": [ { "type": "RectTransform", "size": [900, 1280] }, { "type": "WideWindowScale" } ] })");
    const auto scale = [this](const char* panel) { return GetObject(panel).GetTransform().GetLocalScale().X; };
    // The panels differ only in height. At 1188 the low one grows with the width, 1188 / 1080 =
    // 1.1, while the high one has less room and gets 1.08. The widest window gives 1.3 and 1.2,
    // and windows narrower than usual do not shrink them.
    for (const auto& [window, low, high] : { std::tuple(Engine::Vector2Int(1080, 1920), 1.f, 1.f),
             { { 400, 1000 }, 1, 1 }, { { 1188, 1920 }, 1.1f, 1.08f }, { { 1920, 1080 }, 1.3f, 1.2f } }) {
        Engine::Display::SetWindowSize(window);
        RunFrame();
        EXPECT_NEAR(scale("Low"), low, 0.01f) << window.X;
        EXPECT_NEAR(scale("High"), high, 0.01f) << window.X;
    }
}

TEST_F(WidgetsTest, AWideWindowHasRoomAtItsSides)
{
    Load(R"({ "name": "Goals", "components": [ { "type": "RectTransform", "position": [20, 30], "size": [50, 40] },
        { "type": "WideWindowPlace", "_position": [-1170, 5], "_size": [70, 40], "_rotation": 90, "_growth": 1.5 } ] })");
    // The side place is -1170. At 1350 by 960 there is less room, and the panel stands 75 nearer
    // to the middle, at -1095. The square window comes last, after wide ones, so the panel must
    // get its first place, size, scale and rotation back.
    for (const auto& [window, left] : { std::pair(Engine::Vector2Int(1080, 1920), 20.f), { { 1600, 900 }, -1170 },
             { { 3000, 800 }, -1170 }, { { 1350, 960 }, -1095 }, { { 1000, 1000 }, 20 } }) {
        // The expected place is negative only at the side, so its sign also chooses the other
        // expected values.
        const bool isWide = left < 0;
        Engine::Display::SetWindowSize(window);
        RunFrame();
        const auto& goals = Get<RectTransform>("Goals");
        EXPECT_NEAR(At("Goals").X, left, 0.5f) << window.X;
        EXPECT_EQ(At("Goals").Y, isWide ? 5 : 30) << window.X;
        EXPECT_EQ(goals.GetSize().X, isWide ? 70 : 50) << window.X;
        EXPECT_EQ(goals.GetLocalScale().X, isWide ? 1.5f : 1) << window.X;
        EXPECT_EQ(goals.GetLocalRotation() == Engine::Quaternion(), !isWide) << window.X;
    }
}

}
