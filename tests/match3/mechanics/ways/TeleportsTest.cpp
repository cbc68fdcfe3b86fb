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

}
