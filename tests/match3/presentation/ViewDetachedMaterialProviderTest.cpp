/*
 * Checks that the board of the next zone is cut off from view, while chips flying to the goal are
 * not. It reads the clipping factor that each renderer carries: first for what lies beside the
 * current zone, then for the flights after a goal chip is hit.
 */
#include "engine/Bounds.h"
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/graphics/Renderer.h"
#include "engine/input/TouchArea.h"
#include "match3/presentation/hud/RequirementViewProvider.h"
#include "support/MechanicsLevel.h"

namespace Morvane::Match3 {

using ViewDetachedMaterialProviderTest = MechanicsLevel;

/// In a wide window, the room beside the board is seen too.
TEST_F(ViewDetachedMaterialProviderTest, OfTheNextBoardNothingIsSeenButWhatFliesIsSeenEverywhere)
{
    // The zones take columns 0 to 5 and 8 to 13. The second is filled with many kinds of blockers,
    // ways and layers, so that each brings its own renderers to the check; the first holds the
    // goal chip at (0, 0).
    Open("Red", 9, R"("colors": "GBYP", "zones": [ [0, 0, 6, 6], [8, 0, 6, 6] ],
        "blockers": [ [ "c", { "kind": "Crate" } ], [ "s", { "kind": "Shelf", "colors": "RRGB" } ],
            [ "t", { "kind": "Tray" } ], [ "p", { "kind": "Present" } ], [ "w", { "kind": "WideBox" } ],
            [ "f", { "kind": "Fence" } ], [ "b", { "kind": "Box" } ], [ "o", { "kind": "Bowl" } ] ],
        "dispensers": [ [ "d", { "chips": "-*", "every": 6 } ] ],
        "rows": [ "......##.d....", "......##....MF", "......##ccsstt", "......##ccsstt", "......##ppffob", "R.....##ppww.." ],
        "ways": { "walls": [ "..............", "........|_....", "..............", "..............", "..............", ".............." ],
            "bells": [ "..............", "..........*...", "..............", "..............", "..............", ".............." ],
            "doors": [ "...........a..", "...........A..", "..............", "..............", "..............", "............v." ] },
        "layers": { "ice": [ "........*.....", "..............", "..............", "..............", "..............", ".............." ],
            "grass": [ "..........1...", "..............", "..............", "..............", "..............", ".............." ],
            "blankets": [ { "chips": "Blue", "count": 2, "area": [12, 4, 2, 2] } ] })");
    const auto isCutOff = [](const Engine::Renderer& shown) { return shown.Values.Get("_ZoneClippingFactor") > 0; };
    // One unit left of the centre of column 8, so pieces that overhang the edge of the zone are
    // checked too.
    const float next = GetCell(8, 0).GetTransform().GetPosition().X - 1;
    for (const auto& shown : Runner.GetGrid().GetObject().GetAllInChildren<Engine::Renderer>())
        if (shown->IsActiveAndEnabled() && shown->GetColor().A > 0 && !shown->As<Engine::TouchArea>() &&
            shown->GetBounds().GetMin().X > next)
            EXPECT_TRUE(isCutOff(*shown))
                << shown->GetObject().GetName() << " in " << shown->GetObject().GetParent()->GetName();
    Hit(0, 0, "Match");
    Wait(0.5f);
    const auto flights = Runner.Find<RequirementViewProvider>()->GetObject().GetAllInChildren<Engine::Renderer>();
    // Without flights the loop below would pass without checking anything.
    ASSERT_FALSE(flights.empty());
    for (const auto& shown : flights)
        EXPECT_FALSE(isCutOff(*shown));
}

}
