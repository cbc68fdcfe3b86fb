/*
 * Keeps one chip's movement open in place of a long chain: the clock runs normally at first,
 * quickens later, and is back to normal soon after the release.
 */
#include "engine/Clock.h"
#include "support/MechanicsLevel.h"

namespace Morvane::Match3 {

class ChainSpeedTest : public MechanicsLevel { };

TEST_F(ChainSpeedTest, ALongChainGetsQuicker)
{
    Open("Red", 50, R"("rows": [ "...", "..." ])");
    auto chain = GetChip(0, 0).Movement.Start(ChipMovementType::Moving);
    Wait(4.5f);
    EXPECT_EQ(Engine::Clock::GetScale(), 1);
    Wait(2);
    EXPECT_GT(Engine::Clock::GetScale(), 1.2f);
    chain.Release();
    Wait(0.2f);
    EXPECT_EQ(Engine::Clock::GetScale(), 1);
}

}
