/*
 * Checks when the field counts as stable and how its stabilization handlers are run. The handlers
 * write their order numbers into Diary, which shows who ran, in which order and how often. The
 * tests unsettle the board through a process on a cell, a moving chip or an animation, and then
 * run it until it may be stable again.
 */
#include "core/presentation/animation/SimpleAnimation.h"
#include "engine/content/AssetStore.h"
#include "engine/content/ContentParser.h"
#include "engine/content/TreeReader.h"
#include "match3/board/BoardOrders.h"
#include "match3/board/stabilization/FieldStabilizationSystem.h"
#include "support/Board.h"

#include <gtest/gtest.h>

namespace Morvane::Match3 {

class StabilizationTest : public testing::Test {
protected:
    void SetUp() override { Field.Settle(); }

    void AddHandler(int order, std::function<void()> action = {})
    {
        // The number is written before the action runs, so Diary also names a handler that throws
        // or that unsettles the board.
        Field.Stabilization->AddStabilizationHandler(
            [this, order, action] {
                Diary += std::to_string(order) + " ";
                if (action)
                    action();
            },
            FieldStabilizationOrder { { "Test", order } });
    }
    // Begins and ends a process at once. Nothing is left to wait for, yet the field stays unstable
    // until the board runs again.
    void Disturb()
    {
        Field.At(0, 0).Processes.Begin(Field.Busy);
        Field.At(0, 0).Processes.End(Field.Busy);
    }

    Board Field { "R G" };
    std::string Diary;
};

TEST_F(StabilizationTest, HandlersRunInTheirOrderOnceTheBoardHasSettled)
{
    AddHandler(30);
    AddHandler(10);
    AddHandler(20);
    Disturb();
    EXPECT_FALSE(Field.Stabilization->IsFieldStable());
    EXPECT_EQ(Diary, "");
    Field.Run();
    EXPECT_EQ(Diary, "10 20 30 ");
    Field.Run(3);
    // A board that stays settled does not call its handlers a second time.
    EXPECT_EQ(Diary, "10 20 30 ");
}

TEST_F(StabilizationTest, AHandlerThatMovesTheBoardCutsThePassShort)
{
    const auto destabilized = Field.Stabilization->FieldDestabilized.Add([this] { Diary += "unstable "; });
    // Lives outside the handler, since the movement lasts as long as this is held.
    Core::Hold movement;
    bool hasMoved = false;
    AddHandler(10, [&] {
        // Moves the chip in the first pass only; otherwise each new pass would be cut short as
        // well.
        if (!std::exchange(hasMoved, true))
            movement = Field.ChipAt(0, 0).Movement.Start(ChipMovementType::Moving);
    });
    AddHandler(20);
    Disturb();
    Field.Run(2);
    EXPECT_EQ(Diary, "unstable 10 unstable ");
    movement.Release();
    Field.Run();
    // The new pass begins with 10 again and doesn't resume at 20.
    EXPECT_EQ(Diary, "unstable 10 unstable 10 20 ");
}

/// One broken listener must not keep the others from working on a board that stays settled.
TEST_F(StabilizationTest, AHandlerThatFailsDoesNotStopTheOthers)
{
    AddHandler(10, [] { throw Engine::InvalidOperationError("broken"); });
    AddHandler(20);
    Disturb();
    Field.Run();
    EXPECT_EQ(Diary, "10 20 ");
    EXPECT_EQ(Field.Log.Take(), std::vector<std::string> { "broken" });
}

TEST_F(StabilizationTest, AChipThatGoesWhileItMovesNoLongerHoldsTheBoard)
{
    // Still held at the end of the test, so it is the loss of the chip that frees the board, not
    // the end of the movement.
    const auto movement = Field.ChipAt(0, 0).Movement.Start(ChipMovementType::Moving);
    Field.Run(2);
    EXPECT_FALSE(Field.Stabilization->IsFieldStable());
    Field.ChipAt(0, 0).DestroyChip(ChipRemoval::Raising);
    Field.Run(2);
    EXPECT_TRUE(Field.Stabilization->IsFieldStable());
}

TEST_F(StabilizationTest, AnAnimationHoldsTheBoardWhileItPlays)
{
    // Loaded first, because the description below refers to the clip by its name.
    Engine::AssetStore::Current().LoadText("wave", R"({ "type": "Clip", "length": 0.5 })");
    const auto description = Engine::ContentParser::Parse(R"({ "name": "Flag", "components": [ { "type": "ClipPlayer" },
        { "type": "SimpleAnimation", "_animationClips": [ [ "Show", "wave" ] ] }, { "type": "SimpleAnimationFieldDestabilizer" } ] })");
    const auto& flag = Field.Instantiator.Instantiate(*Engine::TreeReader("test").Read(description));
    // An animation that is present but not playing leaves the field stable.
    Field.Run(2);
    EXPECT_TRUE(Field.Stabilization->IsFieldStable());
    flag.Get<Core::SimpleAnimation>()->Play(Core::SimpleAnimationType::Show);
    Field.Run(2);
    EXPECT_FALSE(Field.Stabilization->IsFieldStable());
    Field.Run(40);
    EXPECT_TRUE(Field.Stabilization->IsFieldStable());
}

}
