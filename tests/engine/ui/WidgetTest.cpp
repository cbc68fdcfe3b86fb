/*
 * Drives buttons, toggles, sliders and scroll views through the same calls a finger causes. Tell
 * turns a point into pixels, asks DrawSystem what lies there and hands both to WidgetSystem, so a
 * widget is found by what is drawn. Clicks and values are checked right after the call, while
 * sinking, throwing and springing back need frames from Run. ScrollViewTest adds a window of 400
 * with a content of 1000 to the same canvas.
 */
#include "engine/Clock.h"
#include "engine/graphics/Display.h"
#include "engine/graphics/DrawSystem.h"
#include "engine/input/Pointers.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Toggle.h"
#include "engine/ui/WidgetSystem.h"
#include "support/Fields.h"

#include <gtest/gtest.h>

namespace Morvane::Engine {

/// A canvas as the player touches it. Points count in stage units from the middle of the screen.
class WidgetTest : public testing::Test {
protected:
    WidgetTest()
    {
        // The fixed step makes a number of frames a known time: 60 of them are one second. It
        // belongs to the static Clock and not to this world, so the destructor has to take it
        // back.
        Clock::SetFixedStep(1.f / 60);
        _canvas.Add<RectTransform>();
        _canvas.Add<Canvas>();
    }
    ~WidgetTest() override { Clock::SetFixedStep({}); }

    static SceneObject& Create(std::string name, SceneObject& parent, Vector2 position, Vector2 size)
    {
        auto& object = SceneObject::Create(std::move(name), &parent);
        auto& rectangle = object.Add<RectTransform>();
        rectangle.SetAnchoredPosition(position);
        rectangle.SetSizeDelta(size);
        object.Add<Image>();
        return object;
    }

    void Press(Vector2 point) { Tell(&WidgetSystem::Press, point); }
    void Move(Vector2 point) { Tell(&WidgetSystem::Move, point); }
    void Release(Vector2 point) { Tell(&WidgetSystem::Release, point); }
    void Tap(Vector2 point)
    {
        Press(point);
        Run(2);
        Release(point);
    }

    void Run(int frames)
    {
        for (int i = 0; i < frames; ++i)
            _world.Frame();
    }

    World _world;
    SceneObject& _canvas = SceneObject::Create("Canvas");

private:
    void Tell(void (WidgetSystem::*call)(int, Vector2, WidgetSystem::Hits), Vector2 point)
    {
        // On a screen of 800 by 600 with 2 pixels per unit, the point (0, 100) becomes (400, 300 +
        // 200).
        const Vector2 onScreen = Vector2(Display::GetSize()) / 2 + point * Display::GetPixelsPerStageUnit();
        const auto hits = _world.GetSystem<DrawSystem>().HitTest(onScreen);
        (_world.GetSystem<WidgetSystem>().*call)(1, onScreen, hits);
    }
};

TEST_F(WidgetTest, AButtonIsClickedWhenPressAndReleaseMeetIt)
{
    auto& object = Create("Button", _canvas, { 0, 0 }, { 200, 100 });
    auto& button = object.Add<Button>();
    Create("Icon", object, { 0, 0 }, { 50, 50 });
    int clicks = 0;
    const auto subscription = button.Clicked.Add([&] { ++clicks; });

    Tap({ 0, 0 });
    EXPECT_EQ(clicks, 1) << "through the icon on it";
    // The button reaches from -100 to 100 across and from -50 to 50 upwards, so this tap misses
    // it, and the two pairs below have one end outside.
    Tap({ 150, 0 });
    Press({ 0, 0 });
    Release({ 0, 90 });
    Press({ 0, 90 });
    Release({ 0, 0 });
    EXPECT_EQ(clicks, 1);

    button.SetInteractable(false);
    Tap({ 0, 0 });
    button.SetInteractable(true);
    // The button itself is interactable again; now the group above it forbids the click.
    _canvas.Add<CanvasGroup>().SetInteractable(false);
    Tap({ 0, 0 });
    EXPECT_EQ(clicks, 1);
}

TEST_F(WidgetTest, AButtonsFaceSinksAndComesBack)
{
    auto& object = Create("Button", _canvas, { 0, 10 }, { 200, 100 });
    object.Add<Button>();
    const auto height = [&] { return object.GetTransform().GetLocalPosition().Y; };
    Press({ 0, 0 });
    Run(10);
    // The pressed face lies 6 below its place at 10.
    EXPECT_FLOAT_EQ(height(), 4);
    Move({ 0, 300 });
    Run(30);
    EXPECT_FLOAT_EQ(height(), 10) << "the pointer has left it";
    Move({ 0, 0 });
    Run(2);
    // Two frames leave the face on its way down. Switching the object off must put it back at
    // once, as no further frame is run before the check.
    object.SetActive(false);
    EXPECT_FLOAT_EQ(height(), 10);
}

TEST_F(WidgetTest, AToggleTellsOfEachChangeUnlessSetSilently)
{
    auto& toggle = Create("Toggle", _canvas, {}, { 100, 100 }).Add<Toggle>();
    std::string heard;
    const auto subscription = toggle.Changed.Add([&](bool isOn) { heard += isOn ? '1' : '0'; });
    Tap({ 0, 0 });
    toggle.SetOn(false);
    toggle.SetOn(false);
    toggle.SetOnSilently(true);
    Tap({ 0, 0 });
    // The first tap gives 1 and SetOn(false) gives 0. The repeated false changes nothing and the
    // silent true is not told, so the last tap switches off and gives the second 0.
    EXPECT_EQ(heard, "100");
}

TEST_F(WidgetTest, ASliderFollowsThePointerWithinItsEnds)
{
    auto& slider = Create("Slider", _canvas, { 50, 0 }, { 200, 40 }).Add<Slider>();
    slider.SetMaximum(10);
    Press({ 50, 0 });
    EXPECT_EQ(slider.GetValue(), 0) << "only shows a value";
    slider.SetInteractable(true);
    Press({ 50, 0 });
    EXPECT_NEAR(slider.GetValue(), 5, 0.001f);
    Move({ 130, 200 });
    // The slider spans -50 to 150, so 130 is 180 / 200 of the way. The height of 200 is far off
    // the slider, but a held press goes on counting.
    EXPECT_NEAR(slider.GetNormalizedValue(), 0.9f, 0.001f);
    Move({ 500, 0 });
    EXPECT_EQ(slider.GetValue(), 10);
}

class ScrollViewTest : public WidgetTest {
protected:
    ScrollViewTest()
    {
        SetField(_view, "content", _content.Get<RectTransform>());
        // 1 is the upper end: the content's top meets the window's top. Its middle then lies at
        // 200 - 500 = -300, which puts a button at 400 in the content at 100 on the canvas.
        _view.SetVerticalPosition(1);
    }

    SceneObject& _window = Create("View", _canvas, {}, { 300, 400 });
    ScrollView& _view = _window.Add<ScrollView>();
    SceneObject& _content = Create("Content", _window, {}, { 300, 1000 });
};

TEST_F(ScrollViewTest, ADragMovesTheContentAndTakesThePressFromAButton)
{
    auto& button = Create("Button", _content, { 0, 400 }, { 200, 200 }).Add<Button>();
    int clicks = 0;
    const auto subscription = button.Clicked.Add([&] { ++clicks; });

    Tap({ 0, 100 });
    EXPECT_EQ(clicks, 1);
    Press({ 0, 100 });
    Move({ 0, 130 });
    Move({ 0, 160 });
    // 1000 - 400 = 600 units can be scrolled, and the drag has used 60 of them.
    EXPECT_NEAR(_view.GetVerticalPosition(), 1 - 60.f / 600, 0.001f);
    // The button has moved along and is still under the pointer, so only the drag can have kept it
    // from being clicked.
    Release({ 0, 160 });
    EXPECT_EQ(clicks, 1);
}

TEST_F(ScrollViewTest, TheWheelThrowsTheContent)
{
    _world.GetSystem<Pointers>().Scroll(Vector2(Display::GetSize()) / 2, { 0, -1 });
    Run(120);
    EXPECT_NEAR(_view.GetVerticalPosition(), 1 - 170.f / 600, 0.02f);
}

TEST_F(ScrollViewTest, TheContentComesBackFromBeyondItsEnds)
{
    Press({ 0, 100 });
    for (float y = 100; y > -150; y -= 20) {
        Move({ 0, y });
        Run(1);
    }
    // More than 0.1 * 600 = 60 units beyond the upper end, which is allowed as long as the press
    // is held.
    EXPECT_GT(_view.GetVerticalPosition(), 1.1f);
    Release({ 0, -150 });
    Run(90);
    EXPECT_FLOAT_EQ(_view.GetVerticalPosition(), 1);

    _content.Get<RectTransform>()->SetHeight(100);
    Run(90);
    EXPECT_FLOAT_EQ(
        _content.Get<RectTransform>()->GetWorldCorners()[1].Y, _window.Get<RectTransform>()->GetWorldCorners()[1].Y)
        << "a small one rests at the top";
}

}
