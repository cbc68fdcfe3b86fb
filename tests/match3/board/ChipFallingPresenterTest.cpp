/*
 * Shoots holes into a full board and watches frame by frame that falling chips keep their
 * distance. The heights come from the views, not from the cells, since the views are what moves
 * gradually.
 */
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/World.h"
#include "match3/board/chip/IChipPresenter.h"
#include "support/MechanicsLevel.h"

namespace Morvane::Match3 {

class ChipFallingPresenterTest : public MechanicsLevel {
protected:
    float GetHeight(int x, int y)
    {
        const auto view = GetChip(x, y).GetPresenter();
        return view->GetViewObject().GetTransform().GetPosition().Y;
    }
};

/// In each column, the lowest chip begins to fall a little later, while others come down on it at full speed.
TEST_F(ChipFallingPresenterTest, NoChipRunsIntoTheOneBelow)
{
    Open(
        "Red", 50, R"("rows": [ "RGBYRGBY", "GBYRGBYR", "RGBYRGBY", "GBYRGBYR", "RGBYRGBY", "GBYRGBYR", "RGBYRGBY" ])");
    for (int x = 0; x < 8; ++x)
        for (int y = 2; y < 5; ++y)
            Hit(x, y);
    for (int frame = 0; frame < 40; ++frame) {
        // Every third frame takes out the next column's lowest chip, from column 0 in frame 0 to
        // column 7 in frame 21.
        if (frame % 3 == 0 && frame / 3 < 8)
            Hit(frame / 3, 0);
        Engine::World::Current().Frame();
        // Only neighbours that both hold a chip can be compared.
        for (int x = 0; x < 8; ++x)
            for (int y = 1; y < 4; ++y)
                if (!GetCell(x, y).IsEmpty() && !GetCell(x, y - 1).IsEmpty())
                    EXPECT_GT(GetHeight(x, y) - GetHeight(x, y - 1), 0.8f) << x << " " << y << " " << frame;
    }
}

}
