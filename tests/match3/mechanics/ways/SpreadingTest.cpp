#include "engine/SceneObject.h"
#include "match3/board/chip/IChipPresenter.h"
#include "match3/board/moving/MovesSystem.h"
#include "support/MechanicsLevel.h"

#include <optional>

namespace Morvane::Match3 {

class SpreadingTest : public MechanicsLevel {
protected:
    /// A counted move; one that hits a cell aims at it before it has succeeded.
    void Move(std::optional<Engine::Vector2Int> target = {})
    {
        const auto moves = Runner.Find<MovesSystem>();
        moves->MoveSucceeding.Raise();
        if (target)
            Hit(target->X, target->Y, "Neighbour");
        moves->MoveSucceed.Raise();
        Wait(1);
    }
};

TEST_F(SpreadingTest, MudCoversAChipAfterAMoveThatLeftItAlone)
{
    Open("Mud", 0, R"("rows": [ ".....", ".....", ".....", "M...." ],
        "ways": { "walls": [ ".....", ".....", "_....", "....." ] })");
    const Engine::Ref neighbour(GetChip(1, 0));
    Move();
    EXPECT_EQ(Count("Mud"), 2);
    ASSERT_NE(GetCell(1, 0).GetChip(), neighbour) << "the other neighbour is behind a wall";
    EXPECT_EQ(GetChip(1, 0).GetChild(), neighbour);

    Move(Engine::Vector2Int(1, 0));
    EXPECT_EQ(Count("Mud"), 1) << "no growth in a move that hits it";
    EXPECT_EQ(GetCell(1, 0).GetChip(), neighbour);
    EXPECT_TRUE(neighbour->GetPresenter()->GetViewObject().IsActive());
}

}
