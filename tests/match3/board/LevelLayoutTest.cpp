/*
 * Builds boards from level JSON and checks what ends up in the grid. The board starts without a
 * cell, so what the picture shows comes from the layout. Build takes the grid through reading,
 * synchronizing and the final step in that order, and each "Factory" number picks the template to
 * copy.
 */
#include "core/state/DeserializationState.h"
#include "core/state/JsonNodeSerializer.h"
#include "match3/board/chip/HealthController.h"
#include "match3/levels/SynchronizableRoot.h"
#include "support/Board.h"

#include <gtest/gtest.h>

namespace Morvane::Match3 {

class LevelLayoutTest : public testing::Test {
protected:
    void SetUp() override
    {
        // The templates need a root before they are copied, since the layout fills each object's
        // components through it.
        Field.GetCellTemplate().Add<SynchronizableRoot>();
        Field.GetChipTemplate('R').Add<SynchronizableRoot>();
        // The layouts below use 1 for a cell and 20 for a red chip; another number, such as 99,
        // has no template here.
        SetField(*Field.Origins, "_originsDictionary",
            Core::KeyValueList<int, Engine::Ref<Engine::SceneObject>> {
                { 1, Field.GetCellTemplate() }, { 20, Field.GetChipTemplate('R') } });
    }

    void Build(const std::string& layout)
    {
        // The state refers to this node, so it has to live until Build is done.
        const auto root = Core::JsonNodeSerializer().Deserialize(layout);
        Core::DeserializationState state(dynamic_cast<Core::DictionaryNode&>(*root));
        Field.Grid->Sync(state);
        Field.Grid->OnBuildingLevelSynchronized();
        Field.Grid->OnLevelBuilt();
    }

    Board Field { "#" };
};

TEST_F(LevelLayoutTest, CellsAndChipsFindTheirPlaces)
{
    // The first cell gives no direction and the second gives 3, so the test covers both the
    // default, down, and a value that was read, left.
    Build(R"({ "GridSystem": { "width": 2, "height": 1, "SynchronizableRoots": [
        { "Factory": 1, "Object": { "children": { "CellComponent_0": { "gridPosition": { "x": 0, "y": 0 } } } } },
        { "Factory": 1, "Object": { "children": { "CellComponent_0":
            { "gridPosition": { "x": 1, "y": 0 }, "gravityDir": 3, "hasGenChip": false } } } },
        { "Factory": 20, "Object": { "children": { "ChipComponent_0": { "cellGridPosition": { "x": 1, "y": 0 } },
            "HealthController_1": { "max_health": 2 } } } } ] } })");
    EXPECT_EQ(Field.Show(), ".R\n");
    EXPECT_EQ(Field.At(0, 0).GetObject().GetName(), "Cell_0x0");
    EXPECT_EQ(Field.At(0, 0).GetGravity(), Direction::Down);
    EXPECT_EQ(Field.At(1, 0).GetGravity(), Direction::Left);
    EXPECT_FALSE(Field.At(1, 0).IsChipGenerationEnabled());
    // The chip is a separate entry tied to its cell only by cellGridPosition, yet the cell has to
    // know that it came with one.
    EXPECT_TRUE(Field.At(1, 0).HasPredefinedChip());
    // Links between neighbours can be checked only now, when both cells are in the grid.
    EXPECT_EQ(Field.At(1, 0).GetCellNearby(Direction::Left), &Field.At(0, 0));
    EXPECT_EQ(Field.ChipAt(1, 0).Impacts.GetHealth(), 2);
}

/// The rest of the level must still be built.
TEST_F(LevelLayoutTest, WhatLiesOutsideTheBoardIsLeftOut)
{
    // The bad entries come first: a cell at (-1, 5), a chip at (7, 0) and an unknown factory. If
    // reading stopped at one of them, the good cell and its chip would be missing.
    Build(R"({ "GridSystem": { "width": 1, "height": 1, "SynchronizableRoots": [
        { "Factory": 1, "Object": { "children": { "CellComponent_0": { "gridPosition": { "x": -1, "y": 5 } } } } },
        { "Factory": 20, "Object": { "children": { "ChipComponent_0": { "cellGridPosition": { "x": 7, "y": 0 } } } } },
        { "Factory": 99, "Object": { } },
        { "Factory": 1, "Object": { "children": { "CellComponent_0": { "gridPosition": { "x": 0, "y": 0 } } } } },
        { "Factory": 20, "Object": { "children": { "ChipComponent_0": { "cellGridPosition": { "x": 0, "y": 0 } } } } }
        ] } })");
    EXPECT_EQ(Field.Show(), "R\n");
    EXPECT_EQ(Field.Grid->GetCells().size(), 1u);
    // Three bad entries leave four messages, so the count is not simply one for each entry.
    EXPECT_EQ(Field.Log.Take().size(), 4u);
}

}
