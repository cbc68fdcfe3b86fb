/*
 * Runs tweens in a bare world, a tenth of a second a frame, and checks the values they write and
 * the callbacks they make. Tweens are started on the fixture's transform and move while Frames
 * runs the world. Note makes callbacks that add a word to _told, and Told takes the words out. The
 * values checked here run evenly, from the start by the part of the time that has passed.
 */
#include "engine/animation/Tween.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "support/LogWatch.h"

namespace Morvane::Engine {

class TweenTest : public testing::Test {
protected:
    TweenTest() { Clock::SetFixedStep(0.1f); }
    // The step is shared through Clock and outlives the test, so it is given back here.
    ~TweenTest() override { Clock::SetFixedStep({}); }

    void Frames(int count)
    {
        while (count-- > 0)
            _world.Frame();
    }
    Handler<> Note(std::string word)
    {
        return [this, word] { _told += word + " "; };
    }
    std::string Told() { return std::exchange(_told, {}); }

    LogWatch _log;
    World _world;
    SceneObject& _object = SceneObject::Create("Chip");
    // Taken from _object, so it must stay declared below it.
    Transform& _place = _object.GetTransform();
    std::string _told;
};

TEST_F(TweenTest, MovesAfterADelayFromWhereItsObjectIsThen)
{
    Tween tween = Tweens::Move(_place, { 4, 0 }, 0.4f).SetDelay(0.2f, Note("started")).WhenCompleted(Note("completed"));
    Frames(1);
    _place.SetPosition({ 2, 0 });
    EXPECT_EQ(Told(), "");
    // 0.4 in all, less the delay of 0.2, is half the way from 2 to 4, which is 3. Had the start
    // been read when the tween was made, it would be 2.
    Frames(3);
    EXPECT_EQ(Told(), "started ");
    EXPECT_NEAR(_place.GetPosition().X, 3, 1e-4f);
    EXPECT_TRUE(tween.IsRunning());
    Frames(2);
    EXPECT_EQ(Told(), "completed ");
    EXPECT_EQ(_place.GetPosition(), Vector3(4, 0)) << "exactly there";
    EXPECT_FALSE(tween.IsRunning());
}

TEST_F(TweenTest, ReportsValuesAndTheTimeThatHasPassed)
{
    std::vector<float> values;
    std::vector<float> parts;
    Tweens::Change<float>(_place, 10, 20, 0.3f, [&](float value) {
        values.push_back(std::round(value));
    }).WhenStepped([&](float part) {
          parts.push_back(part);
      }).WhenCompleted([&] { parts.push_back(-1); });
    // Three steps give 13.3, 16.7 and 20, hence the rounding. The fourth frame adds nothing.
    Frames(4);
    EXPECT_EQ(values, std::vector<float>({ 13, 17, 20 }));
    ASSERT_EQ(parts.size(), 4);
    EXPECT_EQ(parts[2], 1) << "the last step is the whole";
    EXPECT_EQ(parts[3], -1) << "and comes before the completion";
}

TEST_F(TweenTest, NoTimeStillEndsInTheNextMotionPhase)
{
    Tweens::Scale(_place, { 2, 2 }, 0).WhenCompleted([this] {
        _told += "first ";
        Tweens::After(_place, 0, Note("second"));
    });
    EXPECT_EQ(Told(), "");
    Frames(1);
    EXPECT_EQ(Told(), "first ");
    Frames(1);
    EXPECT_EQ(Told(), "second ") << "what is started in the phase has its turn in the next one";
}

TEST_F(TweenTest, FollowsAMovingTargetAndOutlivesIt)
{
    SceneObject& target = SceneObject::Create("Cell");
    Tweens::MoveTo(_place, target.GetTransform(), 0.4f);
    Frames(2);
    target.GetTransform().SetPosition({ 0, 8 });
    // After 0.3 of 0.4 it is at 0.75 * 8 = 6: the way counts from the start to where the target is
    // now.
    Frames(1);
    EXPECT_NEAR(_place.GetPosition().Y, 6, 1e-4f);
    target.DestroyNow();
    Frames(1);
    EXPECT_EQ(_place.GetPosition(), Vector3(0, 8));
}

TEST_F(TweenTest, EndsSilentlyWhenCancelledOrWhenItsObjectIsGone)
{
    SceneObject& other = SceneObject::Create("Other");
    Tween cancelled = Tweens::Move(_place, { 4, 0 }, 0.2f).WhenCompleted(Note("cancelled"));
    const Tween orphan = Tweens::Move(other.GetTransform(), { 4, 0 }, 0.2f).WhenCompleted(Note("orphan"));
    // Shares its transform with the first tween, to show that cancelling one leaves the other
    // running.
    Tweens::Scale(_place, { 4, 0 }, 0.2f).WhenCompleted(Note("left"));
    Frames(1);
    cancelled.Cancel();
    other.DestroyNow();
    EXPECT_FALSE(cancelled.IsRunning() || orphan.IsRunning());
    Frames(2);
    EXPECT_EQ(Told(), "left ");
    EXPECT_NEAR(_place.GetPosition().X, 2, 1e-4f) << "it stays where it was";
    cancelled.Cancel();

    Tweens::Rotate(_place, Quaternion::AroundView(90), 0.2f).WhenCompleted(Note("of the object"));
    // Also ends what was started on a component of the object, but not what is started afterwards.
    Tweens::CancelAll(_object);
    Tweens::After(_place, 0.1f, Note("of the component"));
    Frames(3);
    EXPECT_EQ(Told(), "of the component ");
}

TEST_F(TweenTest, AStepThatFailsEndsTheTweenAndItsWaitersGoOn)
{
    Tweens::Change<float>(_place, 0, 1, 10, [](float) {
        throw InvalidOperationError("No label");
    }).WhenCompleted(Note("completed"));
    // The second frame shows that a failed step isn't tried again, as the log has one entry.
    Frames(2);
    EXPECT_EQ(Told(), "completed ");
    EXPECT_EQ(_log.Take(), std::vector<std::string>({ "No label" }));
}

class TweenWaiter final : public Component {
public:
    // The tween is taken by value because the coroutine outlives the call. The string is only
    // referred to, so it must outlive the routine.
    Routine Wait(Tween tween, std::string& told)
    {
        co_await Finished(tween);
        told += "went on ";
    }
};
REGISTER_TYPE(TweenWaiter);

TEST_F(TweenTest, RoutinesWaitForItsEndHoweverThatComes)
{
    auto& waiter = _object.Add<TweenWaiter>();
    Tween tween = Tweens::RotateLocally(_place, Quaternion::AroundView(90), 1);
    waiter.Start(waiter.Wait(tween, _told));
    Frames(2);
    EXPECT_EQ(Told(), "");
    // Cancelling skips WhenCompleted, but whoever waits with Finished still goes on in the next
    // frame.
    tween.Cancel();
    Frames(1);
    EXPECT_EQ(Told(), "went on ");
}

}
