/*
 * Checks how moves are spent, bought and turned into rewards when a level limits them. The first
 * tests play real swaps on a small GoalsBoard, and the two LastMoveTest cases play them in a full
 * mechanics level, where boosters and the win come into it. MovesGame does without chips: it
 * raises MoveSucceed on a bare MovesSystem and records what the limitation answers through Changed
 * and Reached. Positions are (x, y), with y counted upwards from the bottom row of a drawing.
 */
#include "GoalsBoard.h"

#include "core/state/items/ItemSession.h"
#include "match3/board/Match3Ids.h"
#include "match3/board/moving/MovesSystem.h"
#include "match3/levels/completion/ILevelCompletionRule.h"
#include "match3/levels/requirements/LimitationsSystem.h"
#include "match3/levels/requirements/MovesLimit.h"
#include "match3/levels/requirements/MovesRequirement.h"
#include "match3/levels/requirements/MovesRequirementInstance.h"
#include "support/MechanicsLevel.h"
#include "support/TemporaryFolder.h"

#include <gtest/gtest.h>

namespace Morvane::Match3 {

TEST(MovesLimitationTest, OnlyMovesThatMakeAMatchAreUsed)
{
    GoalsBoard board(R"(
        G B Y B
        B Y R G
        R R G Y
    )");
    board.AddLimitation<MovesRequirement>(3);
    board.Start();
    auto& moves = board.GetLimitation();

    // The R at the bottom left has no cell to its left, and upwards it changes places with a B
    // without lining up three.
    board.Moves->MakeMove(board.At(0, 0), Direction::Left);
    board.Moves->MakeMove(board.At(0, 0), Direction::Up);
    board.Settle();
    EXPECT_EQ(moves.GetCounter(), 0) << "denied at the edge, and swapped back without a match";

    // The G goes up and the R at (2, 1) comes down, so the bottom row starts with R R R.
    board.Moves->MakeMove(board.At(2, 0), Direction::Up);
    board.Settle();
    EXPECT_EQ(moves.GetCounter(), 1);
}

TEST(MovesLimitationTest, QuickPlayersGetNoMoreMovesThanOthers)
{
    for (const int limit : { 1, 2 }) {
        GoalsBoard board(R"(
            R R G R
            B Y B Y
            G G Y G
            Y B Y B
        )");
        board.AddLimitation<MovesRequirement>(limit);
        board.Start();
        // Both swaps make a match, R R R at the top and G G G at y 1, and the second is asked for
        // before the board has settled. With a limit of 1 the counter must stop at 1, with 2 both
        // must count.
        board.Moves->MakeMove(board.At(3, 3), Direction::Left);
        board.Moves->MakeMove(board.At(3, 1), Direction::Left);
        board.Settle();
        EXPECT_EQ(board.GetLimitation().GetCounter(), limit);
    }
}

using LastMoveTest = MechanicsLevel;

TEST_F(LastMoveTest, ASpecialChipDoesNotGoOffWhileTheLastMoveRuns)
{
    Open("Toys", 1, R"("colors": "GBYP", "rows": [ "......", "......", "..R...", "RR...." ], "layers": {
        "grass": [ "......", "......", "......", "....11" ], "toys": [ [ "Bone", [4, 0] ] ] })");
    Replace(0, 3, "bomb");
    const auto& moves =
        dynamic_cast<const MovesLimitationInstance&>(*Runner.Find<LimitationsSystem>()->GetLimitations().front());
    // Raising the event uses up moves without touching the chips, so the drawn match is still
    // there for the last move.
    while (moves.GetRemainingMoves() > 1)
        Runner.Find<MovesSystem>()->MoveSucceed.Raise();
    Runner.Find<MovesSystem>()->MakeMove(GetCell(2, 1), Direction::Down);
    // There is no wait after the swap, so the tap falls into the running last move and the bomb
    // has to stay.
    Runner.DoubleTap(GetCell(0, 3));
    EXPECT_EQ(moves.GetRemainingMoves(), 0);
    EXPECT_EQ(Count("Bomb"), 1);
}

TEST_F(LastMoveTest, TheMoveThatWinsIsNotLeftForRewards)
{
    Open("Grass", 0, R"("colors": "GBYP", "rows": [ "......", "......", "..R...", "RR...." ], "layers": {
        "grass": [ "......", "......", "......", "1....." ] })");
    auto& moves = *Runner.Find<LimitationsSystem>()->GetLimitations().front();
    int rewards = 0;
    const auto ending = Runner.Find<ILevelCompletionRule>()->LevelCompletionStateChanged.Add([&](LevelCompletionState) {
        // Written anew at each change of state, so the last one reported is compared below. The
        // two numbers agree when the winning move is already taken off as the rewards are counted.
        rewards = dynamic_cast<IBonusCounterProvider&>(moves).GetBonusCounter().GetRewardCount();
    });
    Runner.Find<MovesSystem>()->MakeMove(GetCell(2, 1), Direction::Down);
    Wait(1);
    EXPECT_GT(rewards, 0);
    EXPECT_EQ(rewards, dynamic_cast<const MovesLimitationInstance&>(moves).GetRemainingMoves());
}

namespace {

    /// A limitation of ten moves in a game in which moves can be bought.
    template <class Limitation>
    class MovesGame {
    public:
        MovesGame()
        {
            // The item and both systems are bound before the session starts, and the limitation is
            // created last, through the factory of that session.
            const auto item = Session.AddItem("Moves", R"("_maxCount": 99)");
            Session.Container.Bind(item, "Moves");
            Session.Container.Bind(Moves);
            Session.Container.Bind(Controls);
            Session.Start();
            Item = Session.Items.GetInstance(item);
            Limit = std::dynamic_pointer_cast<MovesLimitationInstance>(Asset.CreateInstance(Session.Factory));
            Listening.push_back(
                Limit->Changed.Add([this](Requirement::ModificationType type) { Changes.push_back(type); }));
            Listening.push_back(Limit->Reached.Add([this](RequirementInstance&) { ++ReachedCount; }));
        }

        void Play(int moves)
        {
            for (int i = 0; i < moves; ++i)
                Moves.MoveSucceed.Raise();
        }

        // The order of the members matters: the session needs the path of the folder, and both
        // systems are added to the board declared before them.
        TemporaryFolder Folder;
        Core::ItemSession Session { Folder.Path };
        Engine::SceneObject& Board = Engine::SceneObject::Create("Board");
        MovesSystem& Moves = Board.Add<MovesSystem>();
        Core::GameControlsSystem& Controls = Board.Add<Core::GameControlsSystem>();
        Limitation Asset;
        Engine::Ref<Core::CountedItemInstance> Item;
        std::shared_ptr<MovesLimitationInstance> Limit;
        std::vector<Engine::Subscription> Listening;
        std::vector<Requirement::ModificationType> Changes;
        int ReachedCount = 0;
    };

}

TEST(MovesLimitationTest, WithoutMovesTheLevelIsLostUntilSomeAreBought)
{
    using enum Requirement::ModificationType;
    MovesGame<MovesRequirement> game;
    game.Play(10);
    EXPECT_EQ(game.Changes.back(), LevelFailed);
    // Nine of the ten moves report Changed, and the tenth reports LevelFailed in its place.
    EXPECT_EQ(std::ranges::count(game.Changes, Changed), 9);
    EXPECT_EQ(game.ReachedCount, 1);

    game.Item->TryReceive(5);
    EXPECT_EQ(game.Changes.back(), Refilled);
    EXPECT_EQ(game.Limit->GetRemainingMoves(), 5);
    EXPECT_EQ(game.Item->GetCount(), 0) << "the moves went into the level";
    game.Play(1);
    EXPECT_EQ(game.Changes.back(), Changed);
}

TEST(MovesLimitationTest, ALimitOfMovesIsThereToBeUsedUp)
{
    using enum Requirement::ModificationType;
    MovesGame<MovesLimit> game;
    game.Item->TryReceive(2);
    EXPECT_EQ(game.Limit->GetRemainingMoves(), 12);
    // The limit of 10 and the 2 received make 12. Using up the last one wins here, where a
    // MovesRequirement would fail the level.
    game.Play(12);
    EXPECT_EQ(game.Changes.back(), LevelSucceeded);
}

TEST(MovesLimitationTest, MovesThatAreLeftBecomeRewards)
{
    MovesGame<MovesRequirement> game;
    // The instance was made in the constructor, so the price has to be read from the asset later
    // than that.
    SetField(game.Asset, "_rewardBonusPrice", 2);
    game.Play(3);
    auto& bonus = dynamic_cast<IBonusCounterProvider&>(*game.Limit).GetBonusCounter();
    // 10 - 3 leaves 7 moves, which pay for 3 rewards with one move over.
    EXPECT_EQ(bonus.GetRewardCount(), 3);
    // This takes one move and not a whole reward: 7 become 6, still worth 3.
    bonus.Consume();
    EXPECT_EQ(bonus.GetRewardCount(), 3) << "6 moves for 2 each";
    // Six of these use up what is left, and the other two must not take the count below zero.
    for (int i = 0; i < 8; ++i)
        bonus.Consume();
    EXPECT_EQ(bonus.GetRewardCount(), 0);
    // Consuming did not touch the limit itself, which still had 7 moves. This one leaves 6, worth
    // 3 rewards again.
    game.Play(1);
    EXPECT_EQ(bonus.GetRewardCount(), 3) << "it follows the moves again";
}

}
