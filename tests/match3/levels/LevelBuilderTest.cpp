/*
 * Checks what LevelBuilder writes when a level is saved, and that the level keeps its place when
 * the camera moves. Both tests open a small level on the shared MechanicsLevel fixture and then
 * look at the saved text or at positions in the scene.
 */
#include "match3/levels/LevelBuilder.h"

#include "core/state/JsonNodeSerializer.h"
#include "core/state/SerializationState.h"
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "match3/board/Match3CameraAligner.h"
#include "match3/levels/LevelPivot.h"
#include "support/MechanicsLevel.h"

namespace Morvane::Match3 {

using LevelBuilderTest = MechanicsLevel;

/// Also in the middle of a game.
TEST_F(LevelBuilderTest, WritesTheLevelAsALayout)
{
    Open(
        "Red", 9, R"("rows": [ "....#.", "....#R", "....#G" ], "layers": { "ice": [ "......", ".....*", "......" ] })");
    // A hit and some waiting first, so that the state saved is one from a running game.
    Hit(0, 0);
    Wait(1);
    Core::SerializationState state;
    Runner.Find<LevelBuilder>()->OnLevelSaving(state);
    // The compact layout puts no blanks between signs, which the search for "Items" below relies
    // on.
    const auto text = Core::JsonNodeSerializer(Core::JsonNodeSerializer::Layout::Compact).Serialize(state.GetRoot());
    // Looks for parts instead of comparing the whole text, so further entries or another order
    // don't matter.
    for (const char* part : { "GenerationSystem", "GridZoneSystem", "GridSystem", "ChipCollectableItemSystem",
             "PredefinedVariativeChipGenerationSystem", "CellComponent_0", "ChipComponent_0", "Overlay_0",
             R"("Items":[{"Value":1)" })
        EXPECT_NE(text.find(part), std::string::npos) << part;
}

TEST_F(LevelBuilderTest, TheLevelStaysWhileWhatIsAroundItFollowsTheCamera)
{
    Open("Red", 9, R"("rows": [ "...", "..." ])");
    const auto aligner = Runner.Find<Match3CameraAligner>();
    // Taken before either offset is set; the cell has to keep this position through both.
    const auto cell = GetCell(1, 1).GetTransform().GetPosition();
    aligner->SetOffset({ 5, 2, 0 });
    const auto& pivot = *Runner.GetGrid().GetObject().GetInParents<LevelPivot>();
    Engine::Vector3 camera;
    const auto listening = aligner->CameraPositionUpdated.Add([&](Engine::Vector3 position) { camera = position; });
    // A second, different offset, because the listener was added after the first one. What it
    // reports is where the parent of the pivot must now stand.
    aligner->SetOffset({ 7, 3, 0 });
    EXPECT_EQ(pivot.GetTransform().GetParent()->GetPosition().Flat(), camera.Flat());
    EXPECT_EQ(GetCell(1, 1).GetTransform().GetPosition(), cell);
}

}
