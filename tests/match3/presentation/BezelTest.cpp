/*
 * Paints cells onto a bezel tilemap and reads back which corners each tile covers. A cell touches
 * four tiles, its own and those to the right, above and diagonally, so neighbouring cells merge
 * their bits in shared tiles.
 */
#include "engine/graphics/SpriteRenderer.h"
#include "match3/presentation/BezelBrush.h"
#include "match3/presentation/BezelSystem.h"
#include "match3/presentation/BezelTilemap.h"
#include "support/Board.h"
#include "support/SceneTest.h"

namespace Morvane::Match3 {

class BezelTest : public SceneTest {
protected:
    BezelTest()
    {
        std::vector<BezelTile> tiles;
        // Four corner bits give 15 tiles that are not empty; 0 stands for no tile, as in
        // GetCorners.
        for (int corners = 1; corners < 16; ++corners)
            tiles.push_back({ CellCornerType(corners), {}, {} });
        auto brush = std::make_shared<BezelBrush>();
        SetField(*brush, "_tiles", tiles);
        Brush = BezelSystem::Brush(brush);
    }

    int GetCorners(Engine::Vector2Int position) const
    {
        const auto* tile = Map.GetTile(position);
        return tile ? int(tile->CornerType) : 0;
    }

    BezelSystem::Brush Brush;
    BezelTilemap& Map = Engine::SceneObject::Create("Map").Add<BezelTilemap>();
    BezelSystem& System = Engine::SceneObject::Create("System").Add<BezelSystem>();
};

TEST_F(BezelTest, NeighboursShareAFrame)
{
    for (const Engine::Vector2Int cell : { Engine::Vector2Int { 0, 0 }, { 1, 0 }, { 0, 1 }, { 1, 1 } })
        System.Paint(Brush, cell, Map);
    EXPECT_EQ(GetCorners({ 0, 0 }), 8);
    // Cell (1, 0) adds 8 to its own tile and cell (0, 0) adds 4 to the tile on its right: 12.
    EXPECT_EQ(GetCorners({ 1, 0 }), 12);
    EXPECT_EQ(GetCorners({ 1, 1 }), 15);
    EXPECT_EQ(GetCorners({ 2, 2 }), 2);

    // Painting a painted cell again must raise no change.
    Counter changes(Map.TileChanging);
    System.Paint(Brush, { 1, 1 }, Map);
    EXPECT_EQ(changes, 0);
    System.Erase(Brush, { 1, 1 }, Map);
    EXPECT_EQ(GetCorners({ 1, 1 }), 15 - 8);
    EXPECT_EQ(GetCorners({ 2, 2 }), 0);
    for (const auto& piece : Map.GetObject().GetAllInChildren<Engine::SpriteRenderer>())
        EXPECT_FALSE(piece->IsEnabled()) << "without a picture it would be a plain square";
}

}
