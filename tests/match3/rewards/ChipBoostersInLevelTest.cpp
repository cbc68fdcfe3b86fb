/*
 * Plays whole levels in the running game and checks how boosters and extra moves reach the board,
 * and when they are paid for. OpenLevelWith rewrites the current level and equips boosters in the
 * home and global scenes before it opens the level. Bought packs are given for free and then
 * activated through the reward producer, which puts their content into the level. Most results are
 * read by counting chips on the board and items that the player owns.
 */
#include "core/state/items/InstanceContainers.h"
#include "match3/board/GridSystem.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipTagsComponent.h"
#include "match3/board/moving/MovesSystem.h"
#include "match3/board/stabilization/FieldStabilizationSystem.h"
#include "match3/levels/Level.h"
#include "match3/levels/LevelSystem.h"
#include "match3/levels/requirements/LimitationsSystem.h"
#include "match3/levels/requirements/MovesLimitationInstance.h"
#include "match3/levels/sketch/BoardSketch.h"
#include "match3/rewards/DisallowCloseBoosterPlacingRule.h"
#include "match3/rewards/Match3Reward.h"
#include "match3/rewards/Match3RewardAssets.h"
#include "match3/rewards/OutOfMovesMatch3RewardProducer.h"
#include "match3/specials/boosters/EquippedChipBoosters.h"
#include "support/Board.h"
#include "support/GameTest.h"

#include <algorithm>

namespace Morvane::Match3 {

/// What the player takes into a level, or buys in the middle of it.
class ChipBoostersInLevelTest : public GameTest {
protected:
    using Booster = EquippedChipBoosters::BoosterRef;

    static Booster Load(const std::string& name)
    {
        return Engine::AssetStore::Current().Load<ChipBooster>("items/" + name);
    }
    void OpenLevelWith(const std::vector<std::string>& boosters, const std::vector<std::string>& rows)
    {
        // The level is changed in place and the boosters are equipped before OpenLevel, as the
        // board is built from both. The fixed seed keeps the drawn chips the same in each run.
        const auto level = Find<LevelSystem>("scenes/home")->GetCurrentLevelInfo()->Level;
        SetField(*level, "_randomSeeds", std::vector<int> { 11 });
        SetField(*level, "_board", BoardSketch { rows });
        for (const auto& booster : boosters)
            GetEquipped()->Equip(Load(booster));
        OpenLevel();
        // Gives the boosters time to reach their cells before a test counts them.
        Run(Seconds(2));
    }
    static Engine::AssetRef<EquippedChipBoosters> GetEquipped() { return Find<EquippedChipBoosters>("scenes/global"); }
    static int GetOwned(const std::string& name)
    {
        return Find<Core::CountedItemInstanceContainer>("scenes/global")->GetInstance(Load(name))->GetCount();
    }
    static int CountChips(const std::string& name)
    {
        // Chips are told apart by the name of their object; empty cells must be skipped first.
        return int(std::ranges::count_if(Find<GridSystem>("scenes/match3")->GetCells(),
            [&](const auto& cell) { return cell->GetChip() && cell->GetChip()->GetObject().GetName() == name; }));
    }
};

TEST_F(ChipBoostersInLevelTest, EquippedOnesAreOnTheBoardAndPaidForWithTheFirstMove)
{
    const int owned = GetOwned("Bomb");
    OpenLevelWith({ "Bomb", "Rainbow" }, std::vector<std::string>(6, "......"));
    EXPECT_EQ(CountChips("Bomb"), 1);
    EXPECT_EQ(CountChips("Rainbow"), 1);
    EXPECT_TRUE(Find<FieldStabilizationSystem>("scenes/match3")->IsFieldStable());
    EXPECT_EQ(GetOwned("Bomb"), owned) << "who leaves now keeps it";

    // Raises the event of a successful move without playing one, so no chip is matched and only
    // the payment happens.
    Find<MovesSystem>("scenes/match3")->MoveSucceed.Raise();
    EXPECT_EQ(GetOwned("Bomb"), owned - 1);
    EXPECT_FALSE(GetEquipped()->HasAny());
}

TEST_F(ChipBoostersInLevelTest, ABoughtPackBringsItsBoosterOnceForEachPurchase)
{
    OpenLevelWith({}, std::vector<std::string>(6, "......"));
    const auto pack =
        Find<Core::ProductPackInstanceContainer>("scenes/match3")
            ->GetInstance(Engine::AssetStore::Current().Load<Core::ProductPack>("items/packs/5-moves-bomb"));
    const int owned = GetOwned("Bomb");
    const auto producer = Find<OutOfMovesMatch3RewardProducer>("scenes/match3");
    // Each round buys the same pack again; a producer that remembered the pack instead of the
    // purchase would bring one bomb.
    for (int i = 0; i < 2; ++i) {
        pack->GiveForFree();
        producer->Activate(*pack);
    }
    Run(Seconds(2));
    EXPECT_EQ(CountChips("Bomb"), 2);
    // The bought bombs go to the board, so the player's own stock ends where it began.
    EXPECT_EQ(GetOwned("Bomb"), owned);
}

TEST_F(ChipBoostersInLevelTest, BoughtMovesCountAtOnce)
{
    OpenLevelWith({}, std::vector<std::string>(6, "......"));
    // The level's first limitation must be its moves; with another kind, the cast to a reference
    // throws.
    const auto& moves =
        dynamic_cast<MovesLimitationInstance&>(*Find<LimitationsSystem>("scenes/match3")->GetLimitations().front());
    const int left = moves.GetRemainingMoves();
    const auto pack = Find<Core::ProductPackInstanceContainer>("scenes/match3")
                          ->GetInstance(Engine::AssetStore::Current().Load<Core::ProductPack>("items/packs/5-moves"));
    pack->GiveForFree();
    Find<OutOfMovesMatch3RewardProducer>("scenes/match3")->Activate(*pack);
    // No frame has run yet: the moves must be there at once, or the level could still count as
    // lost. The check after two seconds shows that they are not added again.
    EXPECT_EQ(moves.GetRemainingMoves(), left + 5);
    Run(Seconds(2));
    EXPECT_EQ(moves.GetRemainingMoves(), left + 5);
}

TEST_F(ChipBoostersInLevelTest, ContentCanSetRewardsOfItsOwn)
{
    OpenLevelWith({}, std::vector<std::string>(6, "......"));
    // The reward is described by content alone and loaded as a generic asset, so the test depends
    // on no class for it.
    const auto& asset = LoadAsset<Match3RewardAsset>(
        "reward", R"({ "type": "ChipBoosterMatch3RewardAsset", "_chipBooster": "items/Rainbow" })");
    const auto reward = asset.CreateInstance(*Find<Core::Instantiator>("scenes/match3"));
    // Starts empty, as no other reward has claimed a cell. TryPrepare has to succeed before Give
    // may be called.
    Match3Reward::Cells taken;
    ASSERT_TRUE(reward->TryPrepare(taken));
    reward->Give();
    Run(Seconds(2));
    EXPECT_EQ(CountChips("Rainbow"), 1);
}

TEST_F(ChipBoostersInLevelTest, ALevelCanBeLeftWhileTheyFly)
{
    OpenLevelWith({}, std::vector<std::string>(6, "......"));
    const auto pack =
        Find<Core::ProductPackInstanceContainer>("scenes/match3")
            ->GetInstance(Engine::AssetStore::Current().Load<Core::ProductPack>("items/packs/5-moves-bomb"));
    pack->GiveForFree();
    Find<OutOfMovesMatch3RewardProducer>("scenes/match3")->Activate(*pack);
    // Too short for the bomb to land, as the next check confirms, so the level is left with the
    // reward still under way.
    Run(Seconds(0.3f));
    EXPECT_EQ(CountChips("Bomb"), 0);
    GoHome();
}

TEST(DisallowCloseBoosterPlacingRuleTest, KeepsEqualTagsApart)
{
    Board board("RGG\nGGG");
    Engine::SceneObject object("Rule");
    auto& rule = object.Add<DisallowCloseBoosterPlacingRule>();
    const Engine::AssetRef<ChipTag> tag = std::make_shared<ChipTag>();
    SetField(rule, "_chipTag", tag);
    ChipTagSet tags;
    tags.Add(tag);
    const auto& red = *board.GetChipTemplate('R').Get<ChipComponent>();
    // The board's chips exist already, so the tag goes both to the template, which is the chip to
    // be placed, and to the chip standing at (0, 1).
    red.GetTags().SetOwnTags(tags);
    board.ChipAt(0, 1).GetTags().SetOwnTags(tags);
    // (0, 0) touches the tagged chip at (0, 1) and is refused; (1, 0) is only diagonal to it and
    // is allowed. A green chip has no such tag and may stand beside it.
    EXPECT_FALSE(rule.CanBePlaced(red, board.At(0, 0)));
    EXPECT_TRUE(rule.CanBePlaced(red, board.At(1, 0)));
    EXPECT_TRUE(rule.CanBePlaced(*board.GetChipTemplate('G').Get<ChipComponent>(), board.At(0, 0)));
}

}
