/*
 * Puts a canvas in front of a camera and changes one thing after another that decides what the
 * camera shows. After every change one frame has to be enough for the canvas to fit again. The
 * steps build on each other, so the expected numbers depend on their order.
 */
#include "engine/ui/Canvas.h"

#include "engine/World.h"

#include <gtest/gtest.h>

namespace Morvane::Engine {

TEST(CanvasFittingTest, ACanvasFillsWhatItsCameraShowsWhateverChanges)
{
    World world;
    auto& rig = SceneObject::Create("Rig");
    auto& camera = SceneObject::Create("Camera", &rig).Add<Camera>();
    auto& other = SceneObject::Create("Other camera").Add<Camera>();
    auto& object = SceneObject::Create("Canvas");
    auto& rectangle = object.Add<RectTransform>();
    auto& canvas = object.Add<Canvas>();
    canvas.SetMode(CanvasMode::Camera);
    const auto expect = [&](const char* change, float center, float height) {
        world.Frame();
        const auto corners = rectangle.GetWorldCorners();
        // Corners 0 and 2 lie opposite each other: their mean is the center and their distance in
        // Y the height.
        EXPECT_NEAR((corners[0].X + corners[2].X) / 2, center, 0.001f) << change;
        EXPECT_NEAR(corners[2].Y - corners[0].Y, height, 0.001f) << change;
    };

    camera.SetOrthographicSize(5);
    canvas.SetCamera(camera);
    // The orthographic size is half of the height, so 5 gives 10.
    expect("a camera", 0, 10);
    rig.GetTransform().SetPosition({ 3, 0, 0 });
    expect("the camera's parent has moved", 3, 10);
    camera.SetOrthographicSize(2);
    expect("the camera shows less", 3, 4);
    rectangle.SetPosition({ 9, 9, 0 });
    // The canvas takes its place from the camera, so a position set by hand is gone after the
    // frame.
    expect("somebody has moved the canvas", 3, 4);
    other.SetOrthographicSize(1);
    canvas.SetCamera(other);
    expect("another camera", 0, 2);
}

}
