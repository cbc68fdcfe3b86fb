/*
 * Plays fingers on a small scene and compares the words that the gestures report. Tests press,
 * move and release through Pointers and let frames pass. Each event that was noted adds its word
 * to one string, and Told returns that string and empties it, so both the order and the number of
 * reports are checked. Time moves 0.1 seconds a frame, so waiting and holding are counted in
 * frames.
 */
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Display.h"
#include "engine/input/DragGesture.h"
#include "engine/input/Pointers.h"
#include "engine/input/PressGesture.h"
#include "engine/input/TapGesture.h"
#include "engine/input/TouchArea.h"
#include "support/Fields.h"
#include "support/LogWatch.h"

namespace Morvane::Engine {

/// Two cells of a board side by side, a world unit wide, seen by a camera that shows ten units.
class GestureTest : public testing::Test {
protected:
    GestureTest()
    {
        Display::SetWindowSize({ 900, 1600 });
        Clock::SetFixedStep(0.1f);
        SceneObject::Create("Camera").Add<Camera>().SetOrthographicSize(8);
    }
    // The step belongs to the clock, not to the fixture, and would otherwise stay for the tests
    // that follow.
    ~GestureTest() override { Clock::SetFixedStep({}); }

    SceneObject& CreateCell(std::string name, float x)
    {
        SceneObject& cell = SceneObject::Create(std::move(name));
        cell.GetTransform().SetPosition({ x, 0 });
        cell.Add<TouchArea>();
        return cell;
    }
    /// Notes each report as a word.
    template <class Event>
    void Note(Event& event, std::string word)
    {
        // Keeping the subscription keeps the listener for the whole test. The word is copied, as
        // the argument is gone by then.
        _subscriptions.push_back(event.Add([this, word] { _told += word + " "; }));
    }
    TapGesture& AddTap(SceneObject& object, std::string word, int taps = 1, float holdSeconds = 0)
    {
        auto& tap = object.Add<TapGesture>();
        // The settings are set through their field names, as a scene file would name them, before
        // any touch arrives.
        SetField(tap, "taps", taps);
        SetField(tap, "holdSeconds", holdSeconds);
        Note(tap.Tapped, word);
        return tap;
    }
    DragGesture& AddDrag(SceneObject& object, std::string word)
    {
        auto& drag = object.Add<DragGesture>();
        Note(drag.Started, word + "-starts");
        Note(drag.Dragged, word);
        Note(drag.Completed, word + "-ends");
        return drag;
    }

    // Uses the camera and window of this moment, so a place has to be worked out again after the
    // window changes its size.
    static Vector2 At(float x, float y = 0) { return Camera::GetMain()->WorldToScreen({ x, y }).Flat(); }
    // The frames between press and release are how long the finger stays down, and the last one
    // lets the gestures report.
    void Tap(Vector2 place, int frames = 1)
    {
        _pointers.Press(0, place);
        Frames(frames);
        _pointers.Release(0, place);
        Frames(1);
    }
    void Frames(int count)
    {
        while (count-- > 0)
            _world.Frame();
    }
    std::string Told() { return std::exchange(_told, {}); }

    LogWatch _log;
    // Comes before the pointers, which are taken from it. Members go in reverse order, so the
    // subscriptions are destroyed before the world they listen to.
    World _world;
    Pointers& _pointers = _world.GetSystem<Pointers>();
    std::vector<Subscription> _subscriptions;
    std::string _told;
};

TEST_F(GestureTest, TapsOfAllKindsShareATouch)
{
    SceneObject& cell = CreateCell("Cell", 0);
    AddTap(cell, "tap");
    AddTap(cell, "double", 2);
    AddTap(cell, "long", 1, 0.5f);

    Tap(At(0.2f));
    EXPECT_EQ(Told(), "tap ");
    Tap(At(0.2f));
    EXPECT_EQ(Told(), "tap double ");
    Tap(At(0.2f));
    EXPECT_EQ(Told(), "tap ") << "a third tap begins a new pair";
    // Half a second without a touch, so the next tap finds no partner in the one before.
    Frames(5);
    Tap(At(0.2f));
    EXPECT_EQ(Told(), "tap ") << "too late for a pair";
    Frames(5);
    // Held for 0.8 seconds, beyond the 0.5 that the long one asks for.
    Tap(At(0.2f), 8);
    EXPECT_EQ(Told(), "long ") << "only once, and no tap when it is let go";
    // The cell reaches half a unit to each side of its middle, so 1.2 is well outside.
    Tap(At(1.2f));
    EXPECT_EQ(Told(), "") << "beside the cell";
}

TEST_F(GestureTest, ADragReportsItsWholeWayAndEndsTheTap)
{
    SceneObject& cell = CreateCell("Cell", 0);
    AddTap(cell, "tap");
    DragGesture& drag = AddDrag(cell, "drag");
    SetField(drag, "moved", Ref<Transform>(cell.GetTransform()));

    _pointers.Press(0, At(0));
    // A move this short does not begin a drag, but its way is not lost: the delta below is the
    // full 0.4 from the press.
    _pointers.Move(0, At(0.05f));
    Frames(1);
    EXPECT_EQ(Told(), "") << "fingers tremble";
    _pointers.Move(0, At(0.2f));
    // Two moves before the same frame, of which the report shows the sum.
    _pointers.Move(0, At(0.4f, 0.1f));
    Frames(1);
    EXPECT_EQ(Told(), "drag-starts drag ") << "one report a frame";
    EXPECT_NEAR(drag.GetDelta().X, 0.4f, 1e-4f);
    EXPECT_NEAR(drag.GetDelta().Y, 0.1f, 1e-4f);
    _pointers.Move(0, At(3));
    // The move has not been reported when the finger goes up. It must still be delivered before
    // the end, or the cell would stop short of 3.
    _pointers.Release(0, At(3));
    Frames(1);
    EXPECT_EQ(Told(), "drag drag-ends ") << "also beside its object, and no tap";
    EXPECT_NEAR(cell.GetTransform().GetPosition().X, 3, 1e-4f);

    _pointers.Press(0, At(3));
    _pointers.Move(0, At(2));
    // The second finger lands 0.2 beside the first, and that gap must not move the cell. Each
    // finger carries it by -1, so it goes from 3 to 1.
    _pointers.Press(1, At(2.2f));
    _pointers.Release(0, At(2));
    _pointers.Move(1, At(1.2f));
    Frames(1);
    EXPECT_EQ(Told(), "drag-starts drag drag ") << "another finger is still there";
    EXPECT_NEAR(cell.GetTransform().GetPosition().X, 1, 1e-4f);
    _pointers.Release(1, At(1.2f));
    Frames(1);
    EXPECT_EQ(Told(), "drag-ends ");
}

TEST_F(GestureTest, WhatIsDraggedStaysInReach)
{
    SceneObject& tool = CreateCell("Tool", 0);
    SetField(AddDrag(tool, "drag"), "moved", Ref<Transform>(tool.GetTransform()));
    const auto canBeGrasped = [&] {
        // The middle of the tool has to lie in the window, which leaves enough of it for a finger.
        const Vector2 place = Camera::GetMain()->WorldToScreen(tool.GetTransform().GetPosition()).Flat();
        return Display::GetWindowArea().Contains(place);
    };
    const auto drag = [&](Vector2 from, Vector2 to) {
        _pointers.Press(0, from);
        _pointers.Move(0, to);
        Frames(1);
    };

    Display::SetWindowSize({ 1600, 1600 });
    Frames(1);
    // Far beyond the right and lower edges, so the tool has to be held back on both axes.
    drag(At(0), At(30, -20));
    _pointers.Release(0, At(30, -20));
    Frames(1);
    EXPECT_TRUE(canBeGrasped()) << "let go beyond the edge";
    // It stays near the edge where it was let go and does not return to its start.
    EXPECT_GT(tool.GetTransform().GetPosition().X, 6);

    const Vector3 corner = tool.GetTransform().GetPosition();
    drag(At(corner.X, corner.Y), At(7, 0));
    // Drops the reports so far, so that the next check sees what the change of size causes.
    Told();
    // The finger is still down while 7, in reach in the wide window, falls outside the narrow one.
    // The drag ends by itself and the tool is brought back.
    Display::SetWindowSize({ 900, 1600 });
    Frames(1);
    EXPECT_EQ(Told(), "drag-ends ") << "the window has become narrower";
    EXPECT_TRUE(canBeGrasped());

    const Vector3 place = tool.GetTransform().GetPosition();
    _pointers.Press(0, At(place.X, place.Y));
    Frames(1);
    // Something else moves the tool away in the middle of the press. The next small move of the
    // finger must bring it back into reach, and not just add to the far place.
    tool.GetTransform().SetPosition(place - Vector3(30, 0));
    _pointers.Move(0, At(place.X - 1, place.Y));
    Frames(1);
    EXPECT_TRUE(canBeGrasped()) << "it was no longer below the finger";
}

TEST_F(GestureTest, ASwipeCancelsItsDrag)
{
    SceneObject& cell = CreateCell("Cell", 0);
    DragGesture& drag = AddDrag(cell, "drag");
    // Cancels from within the report itself. The listener that notes the word was added earlier,
    // so "drag" is told before the end.
    const Subscription swipe = drag.Dragged.Add([&drag] { drag.Cancel(); });

    _pointers.Press(0, At(0));
    // Four moves, to 0, 0.3, 0.6 and 0.9. The ones after the cancelling bring nothing, as the same
    // press does not begin a second drag.
    for (float x = 0; x < 1; x += 0.3f) {
        _pointers.Move(0, At(x));
        Frames(1);
    }
    EXPECT_EQ(Told(), "drag-starts drag drag-ends ");
}

TEST_F(GestureTest, OnlyExclusiveObjectsCanBeTouchedWhileEverybodyHearsOfPresses)
{
    SceneObject& left = CreateCell("Left", 0);
    SceneObject& right = CreateCell("Right", 1);
    AddTap(left, "left");
    AddTap(right, "right");
    const Subscription pressed =
        _pointers.Pressed.Add([this](const Pointer&) { _told += std::to_string(_pointers.GetPressed().size()); });
    const Subscription released =
        _pointers.Released.Add([this](const Pointer&) { _told += std::to_string(_pointers.GetPressed().size()); });

    _pointers.SetExclusive({ right });
    Tap(At(0));
    Tap(At(1));
    // The first touch meets the locked left cell and leaves just the two counts. In the second the
    // tap is told before the release.
    EXPECT_EQ(Told(),
        "10"
        "1right 0");

    _pointers.ClearExclusive();
    _pointers.Press(0, At(0));
    Frames(1);
    // An empty list locks everything, unlike ClearExclusive, which lifts the lock.
    _pointers.SetExclusive({});
    _pointers.Release(0, At(0));
    Frames(1);
    EXPECT_EQ(Told(), "10") << "a lock also stops the tap that has begun";
}

/// Refuses what its flags say.
class Judge final : public Object, public IGestureDelegate {
public:
    bool Receives = true;
    bool Begins = true;

private:
    bool MayReceive(const Gesture&, const Pointer&) override { return Receives; }
    bool MayBegin(const Gesture&) override { return Begins; }
    // Always agrees, which lets the drag of a parent run beside that of its child. Without a
    // delegate the nearer one wins alone.
    bool MayRunTogether(const Gesture&, const Gesture&) override { return true; }
};

TEST_F(GestureTest, ADelegateDecidesWhatMayBeginAndRunTogether)
{
    SceneObject& room = SceneObject::Create("Room");
    SceneObject& cell = CreateCell("Cell", 0);
    // The room has no touch area of its own. A press on the cell reaches its drag because the room
    // is the parent.
    cell.SetParent(&room);
    AddDrag(cell, "cell");
    DragGesture& outer = AddDrag(room, "room");
    const auto drag = [this] {
        _pointers.Press(0, At(0));
        _pointers.Move(0, At(0.4f));
        _pointers.Release(0, At(0.4f));
        Frames(1);
        return Told();
    };
    EXPECT_EQ(drag(), "cell-starts cell cell-ends ") << "the nearer one takes the pointer";

    Judge judge;
    outer.SetDelegate(judge);
    // Both follow the same finger, and in each step the inner one reports first.
    EXPECT_EQ(drag(), "cell-starts cell room-starts room cell-ends room-ends ");
    // Refusing makes the outer drag fail and leaves the inner one as it was.
    judge.Begins = false;
    EXPECT_EQ(drag(), "cell-starts cell cell-ends ");
    EXPECT_EQ(outer.GetState(), GestureState::Failed);
}

TEST_F(GestureTest, WhatMeetsNothingGoesToTheCameraAndAFailedTapCanBeHandedOn)
{
    SceneObject& cell = CreateCell("Icon", 0);
    SceneObject& camera = Camera::GetMain()->GetObject();
    AddDrag(camera, "camera");
    TapGesture& tap = AddTap(cell, "tap");
    const Subscription failed = tap.StateChanged.Add([&](GestureState state) {
        // The listener hears of every change of state, but only a failure hands the finger on.
        if (state != GestureState::Failed)
            return;
        // Without the lock the returned pointer could go to the icon again. The lock is lifted at
        // once, so later touches are free.
        _pointers.SetExclusive({ camera });
        // Return gives the pointer out anew though the finger never left the glass, so the camera
        // can begin its drag in the middle of the touch.
        _pointers.Return(tap.GetPointer()->Id);
        _pointers.ClearExclusive();
    });

    _pointers.Press(0, At(0));
    for (float x = 0; x < 1; x += 0.3f) {
        _pointers.Move(0, At(x));
        Frames(1);
    }
    _pointers.Release(0, At(1));
    Frames(1);
    EXPECT_EQ(Told(), "camera-starts camera camera camera-ends ");
}

TEST_F(GestureTest, APressIsReleasedHoweverItEnds)
{
    SceneObject& button = CreateCell("Blender", 0);
    auto& press = button.Add<PressGesture>();
    Note(press.Pressed, "down");
    Note(press.Released, "up");
    const auto pressed = [this] {
        _pointers.Press(0, At(0));
        Frames(1);
    };

    pressed();
    // Let go far beside the button without a move before, which still counts as a release.
    _pointers.Release(0, At(5));
    Frames(1);
    pressed();
    // Switching the pointers off ends the press, and the press made meanwhile is not told.
    _pointers.SetEnabled(false);
    _pointers.Press(0, At(0));
    Frames(1);
    _pointers.SetEnabled(true);
    pressed();
    // No frame follows, so the last "up" has to come from the switching off itself.
    button.SetActive(false);
    EXPECT_EQ(Told(), "down up down up down up ");
}

TEST_F(GestureTest, AListenerThatThrowsKeepsNothingFromTheOthers)
{
    SceneObject& cell = CreateCell("Cell", 0);
    // The tap notes its word first, because AddTap adds that listener before this one that throws.
    const Subscription broken = AddTap(cell, "first").Tapped.Add([] { throw InvalidOperationError("Nobody answers"); });
    AddTap(cell, "second");

    Tap(At(0));
    EXPECT_EQ(Told(), "first second ");
    // The error ends up in the log instead of in the frame loop, and the second tap and the
    // release still go through.
    EXPECT_EQ(_log.Take(), std::vector<std::string>({ "Nobody answers" }));
    EXPECT_FALSE(_pointers.IsAnyPressed());
}

TEST_F(GestureTest, AnEllipseHasNoCorners)
{
    SceneObject& round = CreateCell("Round", 0);
    SetField(*round.Get<TouchArea>(), "shape", TouchArea::Shape::Ellipse);
    AddTap(round, "tap");
    // Inside the square that reaches 0.5 to each side, but 0.64 from the middle and so outside the
    // circle. The next place is 0.46 away and inside.
    Tap(At(0.45f, 0.45f));
    EXPECT_EQ(Told(), "");
    Tap(At(0.45f, 0.1f));
    EXPECT_EQ(Told(), "tap ");
}

}
