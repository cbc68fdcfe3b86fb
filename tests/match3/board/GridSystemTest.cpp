/*
 * Checks the order in which the grid visits cells and how it turns a point in the world into a
 * cell. The visitors write each position as x and y without a space between, so "10" is the cell
 * to the right of the corner.
 */
#include "match3/board/GridSystem.h"

#include "match3/board/cell/CellComponent.h"
#include "support/Board.h"

#include <gtest/gtest.h>

namespace Morvane::Match3 {

/// Effects and random draws follow the order in which cells are visited.
TEST(GridSystemTest, CellsAroundAPlaceComeRowByRow)
{
    // From (0, 0) the diagonal neighbour is about 1.41 away: radius 1 leaves it out, while 1.5
    // around the middle takes in all nine cells.
    const struct {
        Engine::Vector2Int Center;
        float Radius;
        std::string Visited;
    } cases[] {
        { { 0, 0 }, 1, "00 10 01 " },
        { { 1, 1 }, 0, "11 " },
        { { 1, 1 }, 1.5f, "00 10 20 01 11 21 02 12 22 " },
    };
    const Board board("R R R\nR R R\nR R R");
    for (const auto& each : cases) {
        std::string visited;
        board.Grid->ProcessCellsInRadius(each.Center, each.Radius, GridArea::Whole, [&](CellComponent& cell, float) {
            const auto position = cell.GetGridPosition();
            visited += std::to_string(position.X) + std::to_string(position.Y) + " ";
        });
        EXPECT_EQ(visited, each.Visited);
    }
}

TEST(GridSystemTest, AWalkOutwardsEndsWhereTheVisitorWants)
{
    const Board board("R R R\nR R R\nR R R");
    std::string visited;
    // Returning false ends the walk, but that cell has been visited already, so 11 is the last
    // entry. 02 comes before 11 though it is farther in a straight line: both are two steps away.
    board.Grid->VisitOutwards({ 0, 0 }, [&visited](Engine::Vector2Int position) {
        visited += std::to_string(position.X) + std::to_string(position.Y) + " ";
        return position != Engine::Vector2Int { 1, 1 };
    });
    EXPECT_EQ(visited, "00 01 10 02 11 ");
}

TEST(GridSystemTest, APointBetweenTwoCellsBelongsToTheEvenOne)
{
    const Board board("R");
    // Halves go to the even number: 2.5 becomes 2 and 3.5 becomes 4. The cell lies outside this
    // board of one, so the result is not clipped to it.
    EXPECT_EQ(board.Grid->WorldToGrid({ 2.5f, 3.5f, 0 }), (Engine::Vector2Int { 2, 4 }));
    EXPECT_EQ(board.Grid->WorldToGrid({ 2.4f, 3.6f, 0 }), (Engine::Vector2Int { 2, 4 }));
}

}
