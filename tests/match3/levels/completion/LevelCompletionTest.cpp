/*
 * Checks how a level ends: what counts as won or lost, in which order the listeners hear of it,
 * and what may delay the end. LevelEnd sets up a board with a goal and a move limit, places the
 * completion system beside it, and writes what happens into Events. The tests bring the level to
 * its end by consuming reds, using up moves or failing it directly, and then compare Events. Time
 * matters, as the end may wait for the board, for the rewards or for an offer to the player.
 */
#include "match3/levels/completion/LevelCompletionSystem.h"

#include "core/presentation/popups/PopupSystem.h"
#include "core/state/variables/DataVariablesManager.h"
#include "engine/Error.h"
#include "match3/board/moving/MovesSystem.h"
#include "match3/board/stabilization/FieldStabilizationSystem.h"
#include "match3/levels/completion/LevelGoalsAndLimitationsCompletionRule.h"
#include "match3/levels/requirements/ChipConsumptionRequirement.h"
#include "match3/levels/requirements/GoalsBoard.h"
#include "match3/levels/requirements/MovesRequirement.h"
#include "match3/rules/generation/IRewardSequence.h"

#include <gtest/gtest.h>

namespace Morvane::Match3 {

namespace {

    using Happened = std::vector<std::string>;

    class RewardsStub final : public Engine::Object, public IRewardSequence {
    public:
        explicit RewardsStub(Happened& happened)
            : _happened(happened)
        {
        }

        void OnLevelSucceeded() override { _happened.push_back("paid"); }
        Engine::Routine Perform() override
        {
            _happened.push_back("rewards shown");
            // Waits a frame before it may throw, so the failure comes from a sequence already
            // under way and not from its start.
            co_await Engine::NextFrame();
            if (IsBroken)
                throw Engine::InvalidOperationError("No coins");
        }
        bool IsSequencePlaying() const override { return false; }

        bool IsBroken = false;

    private:
        Happened& _happened;
    };

    /// Three moves for three reds. Everything that belongs to the level's end is taken down.
    class LevelEnd : public GoalsBoard {
    public:
        explicit LevelEnd(int moves = 3)
            : GoalsBoard("G G R R \n B B Y R \n Y Y G B")
        {
            AddGoal<ChipConsumptionGoal>('R', 3);
            // Goal and limit are added before Start, and the board settles before the completion
            // system is placed.
            AddLimitation<MovesRequirement>(moves);
            Start();
            Settle();

            Container.Bind<IRewardSequence>(Rewards);
            auto object = std::make_unique<Engine::SceneObject>("End");
            // Inactive until the fields are set and the services injected, so that no component
            // starts without them.
            object->SetActive(false);
            Container.Bind(object->Add<Core::PopupSystem>());
            Container.Bind(object->Add<Core::DataVariablesManager>());
            auto& rule = object->Add<LevelGoalsAndLimitationsCompletionRule>();
            Rule = rule;
            Container.Bind<ILevelCompletionRule>(rule);
            Completion = object->Add<LevelCompletionSystem>();
            // The mode the system enables when the level ends; AreControlsLocked asks for this
            // same mode.
            SetField(*Completion, "_controlsMode", Mode);
            auto& placed = Engine::SceneObject::Place(std::move(object));
            Prepare(placed);
            placed.SetActive(true);
            Listen();
        }

        /// Until the board has settled and the rewards were shown.
        void Finish()
        {
            // Settling alone isn't enough: the rewards take a frame of their own before the end is
            // reported.
            Settle();
            Run(3);
        }
        void UseMoves(int count)
        {
            // Only raises the event that the limit counts. No chip moves, so the board stays as it
            // is.
            for (int i = 0; i < count; ++i)
                Moves->MoveSucceed.Raise();
        }
        void ConsumeReds()
        {
            // The three reds of the board: two at the right of the top row, Y = 2, and one below
            // them at the right edge.
            for (const auto& [x, y] : { std::pair(2, 2), std::pair(3, 2), std::pair(3, 1) })
                Consume(x, y);
        }
        bool AreControlsLocked() const { return Controls->IsModeEnabled(Mode); }

        // Declared before Rewards, which keeps a reference to it.
        Happened Events;
        Core::GameControlsModeRef Mode = std::make_shared<Core::GameControlsMode>();
        std::shared_ptr<RewardsStub> Rewards = std::make_shared<RewardsStub>(Events);
        Engine::Ref<LevelGoalsAndLimitationsCompletionRule> Rule;
        Engine::Ref<LevelCompletionSystem> Completion;
        Core::Hold Offer; ///< taken when the level is failing
        bool IsOfferMade = false;

    private:
        void Prepare(Engine::SceneObject& object)
        {
            // The popup system has no popups here, and so needs none of its services.
            for (auto* component :
                { static_cast<Engine::Object*>(Rule.Get()), static_cast<Engine::Object*>(Completion.Get()) })
                Instantiator.Inject(*component);
            // Called by hand, after the injection that it depends on and before the object becomes
            // active.
            dynamic_cast<Core::IInitable&>(*object.Get<LevelCompletionSystem>()).Init();
        }
        void Listen()
        {
            // Takes any arguments and ignores them, so that one helper serves events of different
            // kinds.
            const auto note = [this](const char* text) { return [this, text](auto&&...) { Events.push_back(text); }; };
            using Succeeded = LevelSucceededEventReceivingOrder;
            // Added before "bookkeeping" but expected after it, which shows that the order value
            // decides and not the order of adding.
            Completion->AddLevelSucceededEventHandler(note("next level"), Succeeded::LevelSystem);
            Completion->AddLevelSucceededEventHandler(note("bookkeeping"), Succeeded::LevelFailureSystem);
            Completion->AddLevelSucceedingEventHandler(
                note("succeeding"), LevelSucceedingEventReceivingOrder::ExitButton);
            // Holding a lock on what is passed in keeps the level from being lost. Without an
            // offer nothing is held, and the loss goes ahead.
            Completion->AddLevelFailingEventHandler(Engine::Handler<Core::Hold&>([this](Core::Hold& failing) {
                Events.push_back("failing");
                if (IsOfferMade)
                    Offer = failing.Lock();
            }),
                LevelFailingEventReceivingOrder::LevelFailureHandler);
            Completion->AddLevelEndedEventHandler(
                Engine::Handler<bool, LevelResult>([this](bool isSuccessful, LevelResult result) {
                    // Writes the result as its number: 0 for a win, 1 when the moves run out or
                    // shuffling fails, 2 when the player gives up.
                    Events.push_back((isSuccessful ? "won " : "lost ") + std::to_string(int(result)));
                }),
                LevelEndedEventReceivingOrder::LevelSuccessHandler);
        }
    };

}

TEST(LevelCompletionTest, AWinIsPaidAndCountedBeforeAnythingIsShown)
{
    for (const bool isBoardAtRest : { false, true }) {
        LevelEnd level;
        // Wins once with the board untouched and once by consuming chips, which unsettles it. The
        // order of events must be the same.
        isBoardAtRest ? level.GetGoal().SetReached() : level.ConsumeReds();
        // Checked before Finish: the controls are locked as soon as the goals are reached, not
        // when the end is reported.
        EXPECT_TRUE(level.AreControlsLocked());
        level.Finish();
        EXPECT_EQ(
            level.Events, (Happened { "succeeding", "bookkeeping", "next level", "paid", "rewards shown", "won 0" }));
    }
}

TEST(LevelCompletionTest, ALostLevelCanNotBeWonAnyMore)
{
    LevelEnd level;
    // One red is already on its way to the goal when the level is given up.
    auto flight = level.GetGoal().StartCounterChange(1);
    level.Completion->FailLevel(LevelResult::GivenUp);
    level.Finish();
    EXPECT_EQ(level.Events, Happened { "lost 2" });
    EXPECT_TRUE(level.AreControlsLocked());
    level.ConsumeReds();
    level.Finish();
    EXPECT_EQ(level.Events.size(), 1u);
    // Still only the one from before the loss: the three reds consumed afterwards started no
    // further change.
    EXPECT_EQ(level.GetGoal().GetCounterChangeDiff(), 1) << "nothing more flies to a goal";
    flight.Release();
    EXPECT_EQ(level.GetGoal().GetCounter(), 1) << "what was on its way arrives";
}

TEST(LevelCompletionTest, GoalsReachedAfterTheLastMoveStillWin)
{
    LevelEnd level;
    // Keeps the board from settling. Until it does, the state is merely Failing and reaching the
    // goals can still turn it into Succeeded.
    const auto falling = level.At(0, 0).Processes.Lock(level.Busy);
    level.UseMoves(3);
    EXPECT_EQ(level.Rule->GetState(), LevelCompletionState::Failing);
    level.ConsumeReds();
    level.Run();
    EXPECT_EQ(level.Rule->GetState(), LevelCompletionState::Succeeded);
}

TEST(LevelCompletionTest, ALossWaitsForTheOfferAndThenEndsOnce)
{
    LevelEnd level;
    level.IsOfferMade = true;
    level.UseMoves(3);
    // However long the offer is held, the level isn't lost.
    level.Run(30);
    EXPECT_EQ(level.Events, Happened { "failing" });
    level.Offer.Release();
    level.Run(2);
    // The level has already been lost with result 1, so giving up now adds no second end.
    level.Completion->FailLevel(LevelResult::GivenUp);
    EXPECT_EQ(level.Events, (Happened { "failing", "lost 1" }));
}

TEST(LevelCompletionTest, WithNewMovesTheLevelGoesOn)
{
    LevelEnd level;
    level.IsOfferMade = true;
    level.UseMoves(3);
    level.Run(2);
    // The counter holds the moves used, so 0 gives all three back. This happens before the offer
    // is released, because the limit is looked at again then.
    level.GetLimitation().SetCounter(0);
    level.Offer.Release();
    level.Run(2);
    EXPECT_EQ(level.Events, Happened { "failing" });
    // The failing level had locked the controls, and going on must free them.
    EXPECT_FALSE(level.AreControlsLocked());

    level.ConsumeReds();
    level.Finish();
    EXPECT_EQ(level.Events.back(), "won 0");
}

TEST(LevelCompletionTest, ABoardWithoutMovesEndsTheLevelUnlessItIsWon)
{
    LevelEnd lost;
    lost.Shuffle->ShuffleFailed.Raise();
    lost.Run(2);
    EXPECT_EQ(lost.Events, Happened { "lost 1" });
}

TEST(LevelCompletionTest, AWonLevelCannotBeLostAnyMore)
{
    LevelEnd won;
    won.ConsumeReds();
    // The goals were reached first, so the failed shuffle can no longer turn the win into a loss.
    won.Shuffle->ShuffleFailed.Raise();
    won.Finish();
    EXPECT_EQ(won.Events.back(), "won 0");
}

TEST(LevelCompletionTest, ABoardThatNeverSettlesDoesNotKeepThePlayer)
{
    LevelEnd level;
    // Held to the end of the test, so Finish can't be used here: the board would never settle.
    const auto stuck = level.At(0, 0).Processes.Lock(level.Busy);
    level.ConsumeReds();
    level.Run(20 * 60);
    // The payment doesn't wait for the board, but the end of the level does. After 1200 runs it is
    // still waiting, and by 1860 it has given up waiting, won the level and logged one message.
    EXPECT_EQ(level.Events.back(), "paid");
    level.Run(11 * 60);
    EXPECT_EQ(level.Events.back(), "won 0");
    EXPECT_EQ(level.Log.Take().size(), 1u);
}

TEST(LevelCompletionTest, WhateverFailsTheLevelEnds)
{
    LevelEnd level;
    level.Rewards->IsBroken = true;
    // Throws among the listeners to the success, while the rewards break later in their sequence.
    // The events are still those of an ordinary win, and both failures end up in the log.
    level.Completion->AddLevelSucceededEventHandler(
        [] { throw Engine::InvalidOperationError("No net"); }, LevelSucceededEventReceivingOrder::BotAgent);
    level.ConsumeReds();
    level.Finish();
    EXPECT_EQ(level.Events, (Happened { "succeeding", "bookkeeping", "next level", "paid", "rewards shown", "won 0" }));
    EXPECT_EQ(level.Log.Take().size(), 2u);
}

}
