/*
 * Checks the show after a won level, in which moves that are left turn into bonus chips and coins,
 * and the popup that ends it. The fixture plays the first level down to seven moves and keeps the
 * completion sent to the popup in Shown. Tests read the coins, call Win, step the game and compare
 * the gain with what was shown. The coins have to be read before Win, since a part is paid inside
 * that call.
 */
#include "match3/levels/completion/reward/LevelRewardSequence.h"

#include "core/state/items/InstanceContainers.h"
#include "core/state/saves/SaveManager.h"
#include "engine/SceneObject.h"
#include "engine/input/TapGesture.h"
#include "engine/platform/DataFolder.h"
#include "engine/platform/FileFolder.h"
#include "match3/board/GridSystem.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/impact/Impact.h"
#include "match3/board/moving/MovesSystem.h"
#include "match3/board/stabilization/FieldStabilizationSystem.h"
#include "match3/levels/completion/reward/BonusConversion.h"
#include "match3/levels/completion/reward/LevelRewardPresenter.h"
#include "match3/levels/requirements/IGoalsSystem.h"
#include "match3/levels/requirements/LimitationsSystem.h"
#include "match3/levels/requirements/MovesLimitationBase.h"
#include "match3/levels/requirements/MovesLimitationInstance.h"
#include "match3/levels/requirements/RequirementInstance.h"
#include "match3/rules/generation/GenerationSystem.h"
#include "support/Board.h"
#include "support/HeadlessGame.h"

#include <gtest/gtest.h>

#include <optional>

namespace Morvane::Match3 {

namespace {

    /// The game's first level, as soon as it can be played, with seven of its moves left.
    class WonLevelTest : public testing::Test {
    protected:
        WonLevelTest()
        {
            Game.OpenLevel(LevelReference("match3/levels/01-yarn"));
            Run(3);
            // The moves are expected to be the first limitation of the level; if another kind
            // stood there, the cast to a reference would throw.
            const auto& moves =
                dynamic_cast<MovesLimitationInstance&>(*Find<LimitationsSystem>()->GetLimitations().front());
            // Each raised event uses up a move without touching the board, so the chips stay as
            // the level laid them out.
            while (moves.GetRemainingMoves() > 7)
                Find<MovesSystem>()->MoveSucceed.Raise();
            _listening.push_back(Find<LevelRewardSequence>()->OnCompleteUI.Add(
                [this](const LevelRewardSequence::Completion& completion) { Shown = completion; }));
        }

        template <class T>
        Engine::Ref<T> Find()
        {
            return Game.GetLevelContainer().Resolve<T>();
        }
        int GetCoins()
        {
            return Find<Core::CountedItemInstanceContainer>()
                ->GetInstance(Engine::AssetStore::Current().Load<Core::CountedItem>("items/Coins"))
                ->GetCount();
        }
        // Marks the goals as reached directly, without a step of the game, so whatever has changed
        // right after it was done at once and not by the show.
        void Win()
        {
            for (const auto& goal : Find<IGoalsSystem>()->GetGoals())
                goal->SetReached();
        }
        void Run(float seconds)
        {
            // Sixty steps make a second, and a part of a step is dropped: 0.1 seconds are six
            // steps.
            for (int i = 0; i < int(seconds * 60); ++i)
                Game.Step();
        }
        /// Until the last popup is asked for, for a minute at most.
        void WaitForEnd()
        {
            for (int i = 0; i < 60 && !Shown; ++i)
                Run(1);
            ASSERT_TRUE(Shown);
        }

        HeadlessGame Game;
        std::optional<LevelRewardSequence::Completion> Shown;

    private:
        std::vector<Engine::Subscription> _listening;
    };

}

TEST_F(WonLevelTest, EachMoveLeftBecomesABonusChipAndThePopupShowsWhatWasPaid)
{
    int placed = 0;
    const Engine::Object life;
    // Counts chips that were placed by instantiation; those from any other source add nothing.
    Find<GenerationSystem>()->AddChipGeneratedEventHandler(
        { life, [&](ChipComponent&, GenerationSource source) { placed += source == GenerationSource::Instantiation; } },
        {});
    const int coins = GetCoins();
    Win();
    // Read before any step is run, so it holds what is paid even if the show is never seen.
    const int paidAtOnce = GetCoins() - coins;
    EXPECT_GE(paidAtOnce, 20 + 7) << "the game may be closed during the show";
    WaitForEnd();
    EXPECT_GE(placed, 7);
    // The popup has to account for the whole gain, including coins that came in during the show.
    EXPECT_EQ(Shown->Main.Amount + Shown->Bonus.Amount, GetCoins() - coins);
}

TEST_F(WonLevelTest, ABonusChipCanCostSeveralMoves)
{
    const auto moves = Find<LimitationsSystem>()->GetLimitations().front();
    // At two moves a chip, seven moves buy three chips and the odd move buys none, so the gain
    // lies between 23 and 26 coins.
    SetField(dynamic_cast<MovesLimitationBase&>(moves->GetBaseRequirement()), "_rewardBonusPrice", 2);
    const int coins = GetCoins();
    Win();
    EXPECT_GE(GetCoins() - coins, 20 + 3);
    EXPECT_LE(GetCoins() - coins, 20 + 3 * 2) << "three for seven moves, with one or two coins each";
}

TEST_F(WonLevelTest, TheShowGoesOnUntilTheBoardRests)
{
    const auto moves = Find<LimitationsSystem>()->GetLimitations().front();
    // Seven moves are too few for a bonus chip at this price, so the show has none to place and
    // what stirs the board is set off by the test itself.
    SetField(dynamic_cast<MovesLimitationBase&>(moves->GetBaseRequirement()), "_rewardBonusPrice", 100);
    bool hasBegun = false;
    // Stays empty until the conversion has finished, which also ends the loop below.
    std::optional<bool> isStable;
    const auto conversion = Find<BonusConversion>();
    const auto started = conversion->BonusConversionSequenceStarted.Add([&](Core::Hold&) { hasBegun = true; });
    // Stability is read inside the event, at the very moment of finishing; read later, a board
    // that came to rest afterwards would hide an early end.
    const auto finished = conversion->BonusConversionSequenceFinished.Add(
        [&] { isStable = Find<FieldStabilizationSystem>()->IsFieldStable(); });
    Win();
    while (!Find<LevelRewardSequence>()->IsSequencePlaying())
        Run(0.1f);
    // Every tenth of a second a chip of row 0 is set off, going through columns 1 to 5 and round
    // again, until the conversion begins. The board is thus still busy at that point, and the rest
    // of the loop just lets time pass.
    for (int i = 0; !isStable; ++i) {
        if (const auto chip = Find<GridSystem>()->GetCell({ 1 + i % 5, 0 })->GetChip(); chip && !hasBegun)
            chip->Impacts.ScheduleActivation()->Perform();
        Run(0.1f);
    }
    EXPECT_EQ(isStable, true);
}

/// The game may be closed as soon as the last goal is reached.
TEST_F(WonLevelTest, AWinIsInTheNextSave)
{
    Win();
    // No step is run between the win and the save, so the win must be recorded within the call
    // that reaches the last goal.
    Find<Core::SaveManager>()->Save();
    const auto saved = Engine::FileFolder(Engine::DataFolder::Get()).Read("global.json");
    const auto guid = Engine::AssetStore::Current().Load("match3/levels/01-yarn")->GetGuid();
    // The texts are compared with their line breaks and indentation, so a change in the layout of
    // the save fails here too. The closing bracket after the guid makes sure that the level is
    // listed once and alone.
    for (const auto& part : { "\"Completed\": [\n      \"" + guid + "\"\n    ]",
             "\"count\": " + std::to_string(GetCoins()), std::string("\"startLevelTime\": \"01/01/0001 00:00:00\"") })
        EXPECT_NE(saved.find(part), std::string::npos) << part << " is missing in " << saved;
}

TEST_F(WonLevelTest, ATapCutsTheShowShortAndNothingIsLost)
{
    const int coins = GetCoins();
    Win();
    const auto sequence = Find<LevelRewardSequence>();
    while (!sequence->IsSequencePlaying())
        Run(0.1f);
    // Far enough into the show for something to be cut short; the check that follows makes sure it
    // has not ended by itself.
    Run(1.8f);
    EXPECT_FALSE(Shown);
    Find<LevelRewardPresenter>()->GetObject().FindChild("Skip")->Get<Engine::TapGesture>()->Tapped.Raise();
    Run(1);
    ASSERT_TRUE(Shown);
    EXPECT_FALSE(Find<GenerationSystem>()->IsEnabled());
    // Coins whose part of the show was skipped must still be in both sums.
    EXPECT_EQ(Shown->Main.Amount + Shown->Bonus.Amount, GetCoins() - coins);
}

}
