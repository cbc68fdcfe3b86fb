/*
 * Routines are coroutines that a component starts and the world carries on frame by frame. The
 * tests count steps and watch a lock held by a routine's locals, which shows when the routine is
 * really gone. The clock advances by a fixed step, so waits measured in seconds last a known
 * number of frames. Further tests cover nesting, stopping, switching the object off, events and
 * errors.
 */
#include "engine/Log.h"
#include "engine/TypeBuilder.h"
#include "engine/World.h"

#include <gtest/gtest.h>

namespace Morvane::Engine {

class Walker final : public Component { };
REGISTER_TYPE(Walker);

/// Tells when it goes, like a lock that a routine keeps.
struct Lock {
    explicit Lock(bool& isHeld)
        : IsHeld(isHeld)
    {
        IsHeld = true;
    }
    ~Lock() { IsHeld = false; }
    bool& IsHeld;
};

class RoutineTest : public testing::Test {
protected:
    // Every frame lasts a tenth of a second. The setting is not part of the fixture, so the
    // destructor has to take it back for other tests.
    RoutineTest() { Clock::SetFixedStep(0.1f); }
    ~RoutineTest() override { Clock::SetFixedStep({}); }

    void Frames(int count)
    {
        while (count-- > 0)
            _world.Frame();
    }

    // Comes first because members are set up in this order, and the object below needs a world to
    // be created in.
    World _world;
    SceneObject& _object = SceneObject::Create("Path");
    Walker& _walker = _object.Add<Walker>();
    int _steps = 0;
    bool _isHeld = false;

    Routine Walk(int steps)
    {
        // Lives in the coroutine's own frame and is released when the routine finishes or is ended
        // from outside.
        const Lock lock(_isHeld);
        for (int i = 0; i < steps; ++i) {
            ++_steps;
            co_await NextFrame();
        }
    }
    Routine Inner(bool waits)
    {
        ++_steps;
        if (waits)
            co_await NextFrame();
        ++_steps;
    }
    Routine Outer()
    {
        co_await Inner(false);
        co_await Inner(true);
        _steps = 100;
    }
    Routine Pause()
    {
        co_await Seconds(0.3f);
        _steps = 1;
        co_await Seconds(0);
        _steps = 2;
    }
    Routine SwitchItsObjectOff()
    {
        const Lock lock(_isHeld);
        _object.SetActive(false);
        _steps = 1;
        co_await NextFrame();
        _steps = 2;
    }
    Routine WaitForNight()
    {
        const Lock lock(_isHeld);
        co_await Until([this] {
            // The first check counts to 1 and leaves the object on. The second counts to 2,
            // switches it off and reports true, which ends the wait and the object's activity at
            // once.
            _object.SetActive(++_steps < 2);
            return !_object.IsActive();
        });
        _steps = 100;
    }
    Routine WaitForEvent(Event<int>& event)
    {
        co_await Raised(event);
        _steps = 1;
    }
    Routine Fail()
    {
        co_await NextFrame();
        throw std::runtime_error("stumbled");
    }
    Routine CatchInner()
    {
        try {
            // What the inner routine throws after its wait comes out of this co_await, as from a
            // plain call.
            co_await Fail();
        } catch (const std::exception&) {
            _steps = 7;
        }
    }

    RoutineHandle _own;
};

TEST_F(RoutineTest, TheFirstStepRunsInsideTheStart)
{
    const auto routine = _walker.Start(Walk(2));
    // Walk's first step needs no frame. The second frame only lets it leave the loop, finish and
    // release the lock.
    EXPECT_EQ(_steps, 1);
    Frames(1);
    EXPECT_EQ(_steps, 2);
    EXPECT_TRUE(routine.IsRunning());
    Frames(1);
    EXPECT_FALSE(routine.IsRunning());
    EXPECT_FALSE(_isHeld);
}

TEST_F(RoutineTest, ANestedRoutineThatNeverWaitsCostsNoFrame)
{
    _walker.Start(Outer());
    // Inner(false) adds 2 within the start, and Inner(true) adds 1 before it waits.
    EXPECT_EQ(_steps, 3);
    Frames(1);
    EXPECT_EQ(_steps, 100);
}

TEST_F(RoutineTest, SecondsCountGameTimeAndLastOneFrameAtLeast)
{
    _walker.Start(Pause());
    // 0.3 seconds are three frames of 0.1, so nothing has happened after two.
    Frames(2);
    EXPECT_EQ(_steps, 0);
    Frames(1);
    EXPECT_EQ(_steps, 1);
    Frames(1);
    EXPECT_EQ(_steps, 2);
}

TEST_F(RoutineTest, ItEndsWithItsObjectsActivityNotWithTheComponentsSwitch)
{
    _walker.Start(Walk(100));
    // Switching off the component does not stop its routine; switching off the object below does,
    // at once.
    _walker.SetEnabled(false);
    Frames(1);
    EXPECT_EQ(_steps, 2);
    _object.SetActive(false);
    EXPECT_FALSE(_isHeld) << "locals go with the routine";
    _object.SetActive(true);
    Frames(2);
    EXPECT_EQ(_steps, 2) << "it is not resumed";
}

TEST_F(RoutineTest, OneThatSwitchesItsObjectOffGoesOnToItsNextWaitAndEndsThere)
{
    _walker.Start(SwitchItsObjectOff());
    EXPECT_EQ(_steps, 1);
    // Already ended inside Start: the routine ran on to its NextFrame, and there its locals were
    // released.
    EXPECT_FALSE(_isHeld);
    _object.SetActive(true);
    Frames(2);
    EXPECT_EQ(_steps, 1);
}

TEST_F(RoutineTest, OneWhoseOwnConditionSwitchesItsObjectOffEndsThere)
{
    _walker.Start(WaitForNight());
    Frames(2);
    EXPECT_FALSE(_isHeld);
    // Not 100, although the condition was met: with its object off, the routine does not go on.
    EXPECT_EQ(_steps, 2);
}

TEST_F(RoutineTest, OneThatStopsItselfLaterGoesOnToItsNextWait)
{
    struct Holder {
        static Routine Run(Walker& walker, RoutineHandle& own, int& steps)
        {
            // The handle is stored only after Start returns, so the routine must wait once before
            // it can stop itself through it.
            co_await NextFrame();
            // Does not cut the routine off here; steps still becomes 1, and the next wait is where
            // it ends.
            walker.Stop(own);
            steps = 1;
            co_await NextFrame();
            steps = 2;
        }
    };
    _own = _walker.Start(Holder::Run(_walker, _own, _steps));
    Frames(3);
    EXPECT_EQ(_steps, 1);
}

TEST_F(RoutineTest, GoesOnAfterAnEvent)
{
    Event<int> event;
    _walker.Start(WaitForEvent(event));
    Frames(2);
    EXPECT_EQ(_steps, 0);
    event.Raise(5);
    Frames(1);
    EXPECT_EQ(_steps, 1);
}

TEST_F(RoutineTest, AnErrorReachesTheOuterRoutineOrTheLog)
{
    std::vector<LogEntry> log;
    const auto previous = Log::SetSink([&](const LogEntry& entry) { log.push_back(entry); });
    _walker.Start(CatchInner());
    Frames(2);
    EXPECT_EQ(_steps, 7);
    // An error that the outer routine caught does not reach the log.
    EXPECT_TRUE(log.empty());
    _walker.Start(Fail());
    Frames(2);
    Log::SetSink(previous);
    ASSERT_EQ(log.size(), 1u);
    EXPECT_EQ(log[0].Text, "stumbled");
}

}
