/*
 * Follows one chip's frame on the shared tilemap of the ice brush as the chip is swapped between
 * cells. The controller redraws by itself until ControlManually hands drawing to the caller, and
 * takes over again after Release.
 */
#include "match3/blocks/BezelTileController.h"

#include "core/app/di/Instantiator.h"
#include "engine/content/AssetStore.h"
#include "match3/board/chip/IChipPresenter.h"
#include "match3/presentation/BezelBrush.h"
#include "match3/presentation/BezelSystem.h"
#include "match3/presentation/BezelTilemap.h"
#include "support/Fields.h"
#include "support/MechanicsLevel.h"

namespace Morvane::Match3 {

using BezelTileControllerTest = MechanicsLevel;

TEST_F(BezelTileControllerTest, TheFrameFollowsItsChipWhileNobodyElseDrawsIt)
{
    Open("Ice", 0, R"("rows": [ "....", "....", "....", "...." ])");
    const auto brush = Engine::AssetStore::Current().Load<BezelBrush>("match3/frames/ice");
    const auto frame = Runner.Find<BezelSystem>()->GetTilemap(brush);
    // A chip at x is framed by tiles x and x + 1. Swapping by two cells keeps the pairs 0, 1 and
    // 2, 3 apart.
    const auto isFramed = [&](int x) { return frame->GetTile({ x, 0 }) && frame->GetTile({ x + 1, 0 }); };
    auto& object = Engine::SceneObject::Create("Frame", &GetChip(0, 0).GetPresenter()->GetViewObject());
    // Inactive until the brush is set and the dependencies are injected.
    object.SetActive(false);
    auto& controller = object.Add<BezelTileController>();
    SetField(controller, "_brush", brush);
    Runner.Find<Core::Instantiator>()->Prepare(object);
    object.SetActive(true);
    EXPECT_TRUE(isFramed(0));

    GetCell(0, 0).SwapChips(GetCell(2, 0), ChipMovementType::Immediate);
    EXPECT_FALSE(isFramed(0));
    EXPECT_TRUE(isFramed(2));

    // The chip goes back to 0 while the frame stays at 2.
    auto control = controller.ControlManually();
    GetCell(0, 0).SwapChips(GetCell(2, 0), ChipMovementType::Immediate);
    EXPECT_TRUE(isFramed(2));
    controller.Erase(GetCell(2, 0), BezelTileController::Fading::Off);
    EXPECT_FALSE(isFramed(2));
    control.Release();
    GetCell(0, 0).SwapChips(GetCell(2, 0), ChipMovementType::Immediate);
    EXPECT_TRUE(isFramed(2));
}

}
