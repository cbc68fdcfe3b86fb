/*
 * Covers chip boosters before they reach a board: which ones are equipped, how a chip to be placed
 * gets its rules, and which item counts as help after a lost level. Each test builds the few
 * objects it needs by hand, so none of them depends on another.
 */
#include "match3/specials/boosters/BaseChipBoosterPlacingRule.h"
#include "match3/specials/boosters/EquippedChipBoosters.h"
#include "match3/specials/boosters/LevelFailureBoosterReward.h"
#include "support/Board.h"
#include "support/SceneTest.h"

namespace Morvane::Match3 {

/// A rule that every cell suits.
class AnywhereRule final : public BaseChipBoosterPlacingRule {
public:
    bool CanBePlaced(const ChipComponent&, const CellComponent&) const override { return true; }
};
REGISTER_TYPE(AnywhereRule);

TEST(ChipBoosterTest, EquippingTellsOnlyWhatChanges)
{
    EquippedChipBoosters equipped;
    const auto booster = std::make_shared<ChipBooster>();
    const Counter changes(equipped.EquippedOrUnequipped);
    // The second call with the same booster changes nothing, so one signal is expected for both.
    equipped.Equip(booster);
    equipped.Equip(booster);
    EXPECT_EQ(changes, 1);
    EXPECT_TRUE(equipped.HasAny());
    // Neither call raises the signal: `UnequipAll` empties the set silently, and after it there is
    // nothing left for `Unequip` to remove.
    equipped.UnequipAll();
    equipped.Unequip(booster);
    EXPECT_EQ(changes, 1);
    EXPECT_FALSE(equipped.HasAny());
}

TEST(ChipBoosterTest, AChipWithoutARuleIsPlacedByTheOthers)
{
    Board field("R");
    Engine::SceneObject rule("Rule");
    ChipBooster::PlacingChip chip;
    // The chip G needn't be on the board, which holds just an R; its template is enough, and its
    // name appears in the expected message.
    SetField(chip, "_chipPrefab", field.GetChipTemplate('G').Get<ChipComponent>());
    SetField(chip, "_placingRulePrefabs",
        std::vector<Engine::Ref<BaseChipBoosterPlacingRule>> { nullptr, rule.Add<AnywhereRule>() });
    // Of the two prefabs one is null. It is skipped with a log message, and the other still
    // becomes a rule, hence a size of 1.
    EXPECT_EQ(chip.CreateInstance(field.Instantiator).PlacingRules.size(), 1u);
    EXPECT_EQ(field.Log.Take(),
        std::vector<std::string> { "Could not create ChipBooster placing rule for G. A rule prefab is null." });
}

TEST(ChipBoosterTest, OnlyAChipBoosterHelpsAPlayerWithoutMoves)
{
    const auto getBooster = [](const Engine::AssetRef<Core::CountedItem>& item) {
        return LevelFailureBoosterRewardInstance(item).GetBooster();
    };
    const Engine::AssetRef<ChipBooster> booster = std::make_shared<ChipBooster>();
    EXPECT_EQ(getBooster(booster), booster);
    // A plain `Booster` is accepted as an item, but the result is null because it isn't a
    // `ChipBooster`.
    EXPECT_FALSE(getBooster(Engine::AssetRef<Booster>(std::make_shared<Booster>())));
}

}
