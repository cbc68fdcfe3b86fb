/*
 * Checks that a decal on a chip shows only while the chip lies in a container with a given tag.
 * Mud first swallows a chip, then a hit on the mud sets it free.
 */
#include "engine/SceneObject.h"
#include "engine/content/AssetStore.h"
#include "match3/blocks/ChildChipDecalController.h"
#include "match3/board/chip/ChipTag.h"
#include "match3/board/chip/IChipPresenter.h"
#include "match3/board/moving/MovesSystem.h"
#include "match3/presentation/ChildChipDecalPresenter.h"
#include "support/Fields.h"
#include "support/MechanicsLevel.h"

namespace Morvane::Match3 {

class ChipDecalTest : public MechanicsLevel { };

TEST_F(ChipDecalTest, ShowsWhileTheChipLiesInItsContainer)
{
    // The wall above the mud at (0, 0) leaves (1, 0) as its one open neighbour, so it is known
    // which chip gets swallowed.
    Open("Mud", 0, R"("rows": [ ".....", ".....", ".....", "M...." ],
        "ways": { "walls": [ ".....", ".....", "_....", "....." ] })");
    const Engine::Ref inside(GetChip(1, 0));
    Runner.Find<MovesSystem>()->MoveSucceeding.Raise();
    Runner.Find<MovesSystem>()->MoveSucceed.Raise();
    Wait(1);
    auto& mud = GetChip(1, 0);
    ASSERT_EQ(mud.GetChild(), inside);
    auto& decal = Engine::SceneObject::Create("Decal", &inside->GetPresenter()->GetViewObject());
    // The decal starts hidden, so the controller must be what turns it on.
    decal.SetActive(false);
    const auto tag = Engine::AssetStore::Current().Load<ChipTag>("match3/tags/Mud");
    SetField(decal.Add<ChildChipDecalPresenter>(), "_containerTag", tag);
    mud.GetPresenter()->GetViewObject().Add<ChildChipDecalController>();
    EXPECT_TRUE(decal.IsActiveSelf());
    Hit(1, 0, "Neighbour");
    Wait(2);
    EXPECT_EQ(GetCell(1, 0).GetChip(), inside);
    EXPECT_FALSE(decal.IsActiveSelf());
}

}
