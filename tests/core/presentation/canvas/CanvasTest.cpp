/*
 * Checks how canvases and a camera fit themselves to the screen. The fixture binds a
 * ScreenController with a tablet factor of 0.8, which bears on the reference width of a canvas; a
 * CanvasSortingOverrider lends a canvas another layer and order while it is enabled; an
 * AdaptiveCameraController sets the camera size from the window's shape and tells when it changes.
 */
#include "core/blocks/canvas/AdaptiveCameraController.h"
#include "core/presentation/canvas/CanvasSorter.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Display.h"
#include "engine/ui/Canvas.h"
#include "support/InjectedSceneTest.h"

namespace Morvane::Core {

class CanvasTest : public InjectedSceneTest {
protected:
    CanvasTest()
    {
        LoadAsset("settings", R"({ "type": "ScreenSettings", "_tabletScaleFactor": 0.8 })");
        LoadAsset("screen", R"({ "type": "ScreenController", "_screenSettings": "settings" })");
        Container.Bind(Engine::AssetStore::Current().Load<ScreenController>("screen"));
    }
};

TEST_F(CanvasTest, ACanvasIsLaidOutForItsDevice)
{
    struct Case {
        Engine::Vector2Int Window;
        const char* Forced;
        float Width;
    };
    // A phone gets 1080. A tablet gets 1296, which is 1080 × (2 - 0.8), not 1080 / 0.8 = 1350.
    // Half the pixels in each direction make half the inches, so the last window counts as a
    // phone.
    const Case cases[] {
        { { 1080, 1920 }, "ForcePhone", 1080 },
        { { 1080, 1920 }, "ForceTablet", 1296 },
        { { 1080, 1920 }, "None", 1296 }, // 8.3 inches
        { { 540, 960 }, "None", 1080 },
    };
    for (const auto& [window, forced, width] : cases) {
        Engine::Display::SetWindowSize(window);
        auto& canvas = Load(R"({ "components": [ { "type": "RectTransform" }, { "type": "Canvas" },
            { "type": "CanvasController", "_renderMode": "Overlay", "_sortingLayerId": 1, "_sortingOrder": 7,
              "_forcedScalingType": ")" +
            std::string(forced) + "\" } ] }");
        EXPECT_FLOAT_EQ(canvas.Get<Engine::Canvas>()->GetReferenceResolution().X, width) << forced;
        EXPECT_EQ(canvas.Get<Engine::Canvas>()->GetSortingOrder(), 7);
    }
}

TEST_F(CanvasTest, ACanvasStandsElsewhereForAWhile)
{
    auto& object = Load(R"({ "name": "Canvas", "components": [ { "type": "Canvas" },
        { "type": "CanvasSorter", "_sortingLayerId": 1, "_sortingOrder": 3 },
        { "type": "CanvasSortingOverrider", "enabled": false, "_canvasSorter": "@Canvas:CanvasSorter",
          "_sortingLayer": 2, "_sortingOrder": 9 } ] })");
    const auto canvas = object.Get<Engine::Canvas>();
    // The overrider is found by its place as the last component, so it has to stay last in the
    // list above.
    auto& overrider = *object.GetComponents().back();
    overrider.SetEnabled(true);
    EXPECT_EQ(canvas->GetSortingLayer(), 2);
    EXPECT_EQ(canvas->GetSortingOrder(), 9);
    overrider.SetEnabled(false);
    EXPECT_EQ(canvas->GetSortingLayer(), 1);
    EXPECT_EQ(canvas->GetSortingOrder(), 3);
    EXPECT_FALSE(canvas->OverridesSorting());
}

TEST_F(CanvasTest, TheCameraShowsMoreOnAScreenThatIsLessLong)
{
    auto& camera = Load(R"({ "components": [ { "type": "Camera" },
        { "type": "AdaptiveCameraController", "_referenceWidth": 1080, "_referenceHeight": 2160 } ] })");
    // Made after loading, so the first size isn't counted, and the one change of window below
    // gives 1.
    const Counter changed(camera.Get<AdaptiveCameraController>()->OrthographicSizeChanged);
    // 2 against 1.778: the zoom of 1 is divided by 1.125 + 0.222
    EXPECT_NEAR(camera.Get<Engine::Camera>()->GetOrthographicSize(), 9.6f * 1.3472f, 0.001f);
    Engine::Display::SetWindowSize({ 540, 1080 });
    RunFrame();
    // The window has the 2 : 1 shape of the reference, so no zoom is added: 9.6 × 2 / 1.778 =
    // 10.8, although it has half the pixels.
    EXPECT_FLOAT_EQ(camera.Get<Engine::Camera>()->GetOrthographicSize(), 10.8f);
    RunFrame();
    EXPECT_EQ(changed, 1);
}

}
