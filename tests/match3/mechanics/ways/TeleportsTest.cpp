#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/World.h"
#include "match3/board/chip/IChipPresenter.h"
#include "support/MechanicsLevel.h"

namespace Morvane::Match3 {

class TeleportsTest : public MechanicsLevel { };

TEST_F(TeleportsTest, ChipsFallThroughThem)
{
    Open("Red", 50, R"("rows": [ ".....", ".F...", "#####", ".F...", "....." ],
        "ways": { "doors": [ ".....", "abcde", ".....", "ABCDE", "....." ] })");
    const Engine::Ref before(GetChip(1, 3));
    const Engine::Ref first(GetChip(1, 1));
    Hit(1, 0);
    Wait(2);
    EXPECT_EQ(GetCell(1, 0).GetChip(), first);
    EXPECT_EQ(GetCell(1, 1).GetChip(), before);
    EXPECT_FALSE(GetCell(1, 4).IsEmpty());
}

TEST_F(TeleportsTest, AChipThatComesFallingGoesInFromItsCell)
{
    Open("Red", 50, R"("rows": [ ".F.", "...", "...", "###", "...", "...", "..." ],
        "ways": { "doors": [ "...", "...", "abc", "...", "ABC", "...", "..." ] })");
    const auto& view = GetChip(1, 6).GetPresenter()->GetViewObject().GetTransform();
    const float exit = GetCell(1, 2).GetTransform().GetPosition().Y;
    for (const int y : { 2, 4, 5 })
        Hit(1, y);
    float last = 0;
    for (int frame = 0; frame < 100 && view.GetPosition().Y > exit; ++frame) {
        last = view.GetPosition().Y;
        Engine::World::Current().Frame();
    }
    EXPECT_EQ(view.GetPosition().Y, exit);
    EXPECT_EQ(last, GetCell(1, 4).GetTransform().GetPosition().Y);
}

}
