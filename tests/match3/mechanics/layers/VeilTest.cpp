/*
 * Checks veils, which cover an area of the board until enough chips of the wanted kind have flown
 * to them. SetUp opens the same board for each test, and FindVeil tells by a cell whether its veil
 * is still there. Red chips lie only at (0, 0), (2, 0) and (5, 0), so each step towards opening is
 * one that the test makes itself.
 */
#include "engine/SceneObject.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipStatusController.h"
#include "match3/mechanics/layers/VeilComponent.h"
#include "support/MechanicsLevel.h"

#include <algorithm>

namespace Morvane::Match3 {

class VeilTest : public MechanicsLevel {
protected:
    /// Two veils want red chips, on a board that has them only where they are drawn.
    void SetUp() override
    {
        Open("Blue", 1,
            R"("colors": "GBYP", "rows": [ "......", "......", "......", "R.R..R" ], "layers": { "blankets": [
            { "chips": "Red", "count": 2, "area": [0, 2, 2, 2] }, { "chips": "Red", "count": 1, "area": [4, 2, 1, 2] } ] })");
    }
    Engine::Ref<VeilComponent> FindVeil(int x, int y)
    {
        // Both iterators have to come from the same container, so this relies on GetCells
        // returning a reference and not a copy. A cell that no veil covers gives an empty
        // reference.
        for (const auto& veil : Runner.GetGrid().GetObject().GetAllInChildren<VeilComponent>())
            if (std::ranges::find(veil->GetCells(), Engine::Ref(GetCell(x, y))) != veil->GetCells().end())
                return veil;
        return nullptr;
    }
};

TEST_F(VeilTest, OpensWhenItsChipsHaveArrivedAndLeavesTheRestToTheNext)
{
    const Engine::Ref covered(GetChip(0, 3));
    EXPECT_FALSE(covered->GetStatus().CanBeMoved());
    Hit(0, 0);
    Hit(2, 0);
    EXPECT_TRUE(covered->GetStatus().CanBeMoved()) << "enough are on their way";
    // The chips below are free as soon as two reds are under way, but the count still stands at 2
    // because it drops only on arrival. The veil itself stays until then.
    EXPECT_EQ(FindVeil(0, 3)->GetChipsToUnlock(), 2);
    EXPECT_FALSE(IsSettled());
    Wait(3);
    EXPECT_FALSE(FindVeil(0, 3));
    EXPECT_TRUE(IsSettled());
    ASSERT_TRUE(FindVeil(4, 3));
    // The first veil has taken both chips, so the second still wants its one.
    EXPECT_EQ(FindVeil(4, 3)->GetChipsToUnlock(), 1);
    Hit(5, 0);
    Wait(3);
    EXPECT_FALSE(FindVeil(4, 3));
}

TEST_F(VeilTest, NothingHitsTheChipsBelow)
{
    const Engine::Ref covered(GetChip(0, 2));
    Hit(0, 2);
    Wait(1);
    EXPECT_EQ(GetCell(0, 2).GetChip(), covered);
}

}
