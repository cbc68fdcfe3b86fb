/*
 * Checks which gestures may begin while input locks are held. A lock names the gestures it lets
 * through, a cover lifts the locks made before it, and an exempted gesture gets past locks that
 * name targets. Locks and covers last as long as their tokens, so the tests use releases and inner
 * blocks to end them.
 */
#include "core/app/controls/InputLockSystem.h"

#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/input/Pointers.h"
#include "engine/input/TapGesture.h"

#include <gtest/gtest.h>

namespace Morvane::Core {

class InputLockTest : public testing::Test {
protected:
    Engine::Ref<Engine::TapGesture> Add(const char* name)
    {
        return Engine::SceneObject::Create(name).Add<Engine::TapGesture>();
    }
    bool MayBegin(const Engine::Ref<Engine::TapGesture>& gesture)
    {
        return static_cast<Engine::IGestureDelegate&>(Locks).MayBegin(*gesture);
    }
    bool CanTouchAnything() { return !World.GetSystem<Engine::Pointers>().HasExclusive(); }

    // Must stand before Locks, whose object is created in this world.
    Engine::World World;
    InputLockSystem& Locks = Engine::SceneObject::Create("Locks").Add<InputLockSystem>();
};

TEST_F(InputLockTest, OnlyWhatEveryLockAllowsCanBeTouched)
{
    const auto a = Add("A"), b = Add("B"), c = Add("C");
    auto first = Locks.LockTargets({ a, b });
    // The locks allow a and b, and b and c, so b is the one gesture that both allow.
    auto second = Locks.LockTargets({ b, c });
    EXPECT_FALSE(MayBegin(a));
    EXPECT_TRUE(MayBegin(b));
    EXPECT_FALSE(MayBegin(c));
    second.Release();
    EXPECT_TRUE(MayBegin(a));
    {
        // A lock without targets allows nothing, and other touches are held back as well.
        const auto all = Locks.LockTargets();
        EXPECT_FALSE(MayBegin(a));
        EXPECT_FALSE(CanTouchAnything());
    }
    first.Release();
    EXPECT_TRUE(CanTouchAnything());
    // No lock ever named c as a target together with a; it is free again because no lock is left.
    EXPECT_TRUE(MayBegin(c));
}

TEST_F(InputLockTest, WhatOpensOverALessonCanBeAnswered)
{
    const auto shown = Add("Shown"), answer = Add("Answer"), other = Add("Other");
    const auto lesson = Locks.LockTargets({ shown });
    // Lifts the lesson's lock, so a gesture that the lesson doesn't name may begin.
    auto question = Locks.CoverTargets();
    EXPECT_TRUE(MayBegin(answer));
    EXPECT_TRUE(CanTouchAnything());
    {
        // Made after the cover, so this lock counts in full.
        const auto newLesson = Locks.LockTargets({ answer });
        EXPECT_FALSE(MayBegin(other)) << "one that came after the question";
        // Shuts out even the gesture that the newer lock allows.
        const auto all = Locks.LockTargets();
        EXPECT_FALSE(MayBegin(answer));
    }
    // The lesson's lock was just covered, not removed, and holds again from here.
    question.Release();
    EXPECT_FALSE(MayBegin(answer));
    EXPECT_TRUE(MayBegin(shown));
}

TEST_F(InputLockTest, TheWayToTheSettingsStaysOpenDuringALesson)
{
    const auto shown = Add("Shown"), settings = Add("Settings"), other = Add("Other");
    Locks.Exempt(*settings);
    const auto lesson = Locks.LockTargets({ shown });
    EXPECT_TRUE(MayBegin(settings));
    EXPECT_FALSE(MayBegin(other));
    // The exemption doesn't reach past a lock without targets.
    const auto all = Locks.LockTargets();
    EXPECT_FALSE(MayBegin(settings));
}

}
