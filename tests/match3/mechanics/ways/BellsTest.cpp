#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/content/AssetStore.h"
#include "engine/content/Template.h"
#include "match3/board/impact/ImpactType.h"
#include "match3/levels/requirements/CountedRequirementInstance.h"
#include "match3/mechanics/ways/ChipCollectableItemComponent.h"
#include "match3/rules/generation/GenerationSystem.h"
#include "support/MechanicsLevel.h"

namespace Morvane::Match3 {

class BellsTest : public MechanicsLevel {
protected:
    bool HasBell(int x, int y) { return bool(GetChip(x, y).GetObject().GetInChildren<ChipCollectableItemComponent>()); }
};

TEST_F(BellsTest, NeverMoreThanTheGoalNeeds)
{
    Open("Bell", 2, R"("rows": [ "........", "........", "........", "........", "........", "........" ])");
    EXPECT_EQ(Count("Bell"), 2);
    Open("Red", 2, R"("rows": [ "........", "........", "........", "........", "........", "........" ])");
    EXPECT_EQ(Count("Bell"), 0);
}

TEST_F(BellsTest, ABellCountsWithItsChipAndOutlivesAReplacement)
{
    Open("Bell", 1, R"("rows": [ ".....", ".....", ".....", "....." ],
        "ways": { "bells": [ ".....", ".....", ".*...", "....." ] })");
    ASSERT_TRUE(HasBell(1, 1));
    ASSERT_EQ(Count("Bell"), 1);

    auto& store = Engine::AssetStore::Current();
    const auto bomb = store.Load<Engine::Template>("match3/chips/bomb")->GetRoot().Get<ChipComponent>();
    auto& chip = Runner.Find<GenerationSystem>()->InstantiateChip(*bomb, GetCell(1, 1).GetTransform().GetPosition());
    GetCell(1, 1).Replacement.ForceReplace(chip, store.Load<ImpactType>("match3/impacts/ChipReplace"));
    Wait(1);
    EXPECT_EQ(&GetChip(1, 1), &chip);
    EXPECT_TRUE(HasBell(1, 1));
    EXPECT_EQ(GetGoal().GetCounter(), 0);

    Hit(1, 1);
    Wait(3);
    EXPECT_EQ(Count("Bell"), 0);
    EXPECT_EQ(GetGoal().GetCounter(), 1);
}

}
