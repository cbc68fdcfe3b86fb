/*
 * Opens a level anew at several moments after three hits that break ice, cut the grass over a toy
 * and send red chips to a blanket, and passes if leaving it at such a moment raises no error.
 */
#include "support/MechanicsLevel.h"
namespace Morvane::Match3 {

using LayersEndTest = MechanicsLevel;

TEST_F(LayersEndTest, TheLevelCanBeLeftWhileEverythingIsUnderWay)
{
    const std::string board = R"("colors": "GBYP", "rows": [ "......", "......", "......", "RR...." ], "layers": {
        "grass": [ "......", "......", "......", "11...." ], "ice": [ "......", "......", "*.....", "......" ],
        "toys": [ [ "Bone", [0, 0] ] ], "blankets": [ { "chips": "Red", "count": 2, "area": [4, 2, 2, 2] } ] })";
    Open("Toys", 1, board);
    for (const float seconds : { 0.f, 0.1f, 0.3f, 0.7f, 1.2f }) {
        Hit(0, 1);
        Hit(0, 0);
        Hit(1, 0);
        Wait(seconds);
        Open("Toys", 1, board);
    }
}

}
