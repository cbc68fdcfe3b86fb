/*
 * Checks the order in which a wave runs over the board, following the paths that chips fall along.
 * Draw turns a GravityOrder into text, one digit per cell, so that a test can compare it with a
 * picture of the board.
 */
#include "match3/presentation/GravityOrder.h"

#include "match3/board/moving/GravitySystem.h"
#include "support/MechanicsLevel.h"

namespace Morvane::Match3 {

class GravityOrderTest : public MechanicsLevel {
protected:
    /// The step of each cell from the top row down.
    std::string Draw(const std::string& rows)
    {
        Open("Red", 99, "\"rows\": [ " + rows + " ]");
        const GravityOrder order(Runner.GetGrid(), Runner.Find<GravitySystem>()->GetPaths());
        std::string drawn(size_t(Runner.GetGrid().GetWidth() * Runner.GetGrid().GetHeight()), '#');
        for (int step = 0; step < order.GetStepCount(); ++step)
            for (const auto& cell : order.GetStep(step)) {
                const auto place = cell->GetGridPosition();
                // Text starts with the top row while Y grows upwards: on a 5 by 4 board, (0, 3)
                // goes to index 0 and (4, 0) to 19. A step is one digit, so boards here must stay
                // within ten steps.
                drawn[size_t(place.X + (Runner.GetGrid().GetHeight() - 1 - place.Y) * Runner.GetGrid().GetWidth())] =
                    char('0' + step);
            }
        return drawn;
    }
};

TEST_F(GravityOrderTest, TheWaveRunsTheWayTheChipsFall)
{
    EXPECT_EQ(Draw(R"("< < < < <", "< < < < <", "< < < < <", "< < < < <")"),
        "43210"
        "43210"
        "43210"
        "43210");
}

TEST_F(GravityOrderTest, SeparatePartsFollowTheLargest)
{
    // The part of ten cells sets steps 0 to 4; the six cells below join at 4 and end at 5.
    EXPECT_EQ(Draw(R"("> > > > >", "> > > > >", "# # # # #", "# . . . #", "# . . . #")"),
        "01234"
        "01234"
        "#####"
        "#444#"
        "#555#");
}

}
