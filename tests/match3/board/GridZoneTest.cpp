/*
 * Plays a row of nine cells that is split into zones, and follows which zone is current during the
 * preview, after goals change and when cells are tapped. CreateZones feeds the zone system JSON in
 * the form of a saved level. Tests then steer it through HasTargetsIn, which says whether an area
 * still has goals, and raise ZoneGoalsChanged to make it ask again.
 */
#include "match3/board/GridZoneSystem.h"

#include "core/state/DeserializationState.h"
#include "core/state/JsonNodeSerializer.h"
#include "engine/input/TapGesture.h"
#include "match3/board/GridZoneComponent.h"
#include "match3/board/cell/ICellPresenter.h"
#include "match3/board/input/CellTouchController.h"
#include "match3/board/stabilization/FieldStabilizationSystem.h"
#include "match3/levels/IZoneGoals.h"
#include "support/Board.h"

#include <gtest/gtest.h>

namespace Morvane::Match3 {

class GridZoneTest : public testing::Test {
protected:
    void SetUp() override
    {
        _zoneTemplate.Add<GridZoneComponent>();
        // Number 90 is the factory that the JSON in CreateZones names, so this entry has to be
        // there before zones are read.
        SetField(*Field.Origins, "_originsDictionary",
            Core::KeyValueList<int, Engine::Ref<Engine::SceneObject>> { { 90, _zoneTemplate } });
        Field.Settle();
    }

    /// Zones of three cells, side by side.
    void CreateZones(int count)
    {
        // Zone i starts at x = 3 * i, so three zones begin at 0, 3 and 6 and fill the row of nine.
        std::string zones;
        for (int i = 0; i < count; ++i) {
            const std::string rect = R"({ "x": )" + std::to_string(3 * i) + R"(, "y": 0, "width": 3, "height": 1 })";
            zones += (i > 0 ? ", " : "") + std::string(R"({ "Factory": 90, "Object": { "Rect": )") + rect +
                R"(, "ActiveRect": )" + rect + " } }";
        }
        const auto root =
            Core::JsonNodeSerializer().Deserialize(R"({ "GridZoneSystem": { "Zones": [)" + zones + "] } }");
        // The state is made from a reference to the root node, so root stays alive until the zones
        // have been read.
        Core::DeserializationState state(dynamic_cast<Core::DictionaryNode&>(*root));
        Field.Zones->Sync(state);
        Field.Zones->OnLevelBuilt();
    }
    // Turns the left edge back into an index: x = 6 gives zone 2.
    int GetZone() const { return Field.Zones->GetCurrentActiveZoneRect().X / 3; }

    Board Field { "R G B Y P R G B Y" };

private:
    Engine::SceneObject _zoneTemplate { "Zone" };
};

TEST_F(GridZoneTest, ThePreviewEndsInTheFirstZone)
{
    CreateZones(3);
    std::string diary;
    // Both handlers are added before StartPreview, which moves on to zone 1 within the call.
    const auto changed = Field.Zones->ChangedZone.Add([&] { diary += std::to_string(GetZone()) + " "; });
    const auto finished = Field.Zones->FinishedPreview.Add([&] { diary += "finished"; });

    Field.Zones->StartPreview();
    EXPECT_TRUE(Field.Zones->IsInPreview());
    EXPECT_FALSE(Field.Stabilization->IsFieldStable());
    EXPECT_EQ(GetZone(), 1);
    EXPECT_EQ(Field.Zones->GetNextActiveZoneRect().X, 0) << "it pans backwards";
    // The limit of 600 frames lets a preview that never ends fail the test instead of hanging it.
    int frames = 0;
    for (; Field.Zones->IsInPreview() && frames < 600; ++frames)
        Field.Run();
    // From x = 6 to x = 0 are 6 cells, which take 0.75 seconds or 45 frames; the tolerance allows
    // for about three frames either way.
    EXPECT_NEAR(frames / 60., 6 / 8., 0.06) << "8 cells a second";
    EXPECT_EQ(diary, "1 0 finished");
    EXPECT_FALSE(Field.Zones->IsInPreview());
}

TEST_F(GridZoneTest, ThePreviewOfASingleZoneIsOverAtOnce)
{
    CreateZones(1);
    bool isFinished = false;
    const auto finished = Field.Zones->FinishedPreview.Add([&] { isFinished = true; });
    Field.Zones->StartPreview();
    // No frame has run since StartPreview, so the event must have come from within that call.
    EXPECT_TRUE(isFinished);
    EXPECT_FALSE(Field.Zones->IsInPreview());
}

TEST_F(GridZoneTest, TheBoardGoesOnWhenNoGoalNeedsTheZone)
{
    CreateZones(3);
    // The first zone still has a goal, so the change of goals must not move the board.
    Field.HasTargetsIn = [](Engine::RectInt area) { return area.X == 0; };
    Field.ZoneGoals->ZoneGoalsChanged.Raise();
    Field.Settle();
    EXPECT_EQ(GetZone(), 0);

    Field.HasTargetsIn = [](Engine::RectInt) { return false; };
    Core::Hold booster;
    int starts = 0;
    // The handler locks the move it is given, and the zone stays the same for as long as that lock
    // is held.
    const auto starting = Field.Zones->StartingMovingToNextZone.Add([&](Core::Hold& move) {
        ++starts;
        booster = move.Lock();
    });
    Field.ZoneGoals->ZoneGoalsChanged.Raise();
    Field.ZoneGoals->ZoneGoalsChanged.Raise();
    Field.Settle();
    EXPECT_EQ(GetZone(), 0) << "a booster is still being shown";
    EXPECT_EQ(starts, 1) << "a move that waits counts as a move";

    booster.Release();
    // The zone changes within Release, before another frame runs.
    EXPECT_EQ(GetZone(), 1);
    Field.Settle();
    // Zone 1 has no goals either, so the next move begins by itself. The handler locks that one
    // too, which is why the starts are counted and not the zone.
    EXPECT_EQ(starts, 2) << "straight on to the last zone";
}

TEST_F(GridZoneTest, OnlyCellsOfTheCurrentZoneReportTouches)
{
    CreateZones(2);
    // Cell 4 belongs to the second zone, which covers 3 to 5, while the first is current.
    auto& cell = Field.At(4, 0);
    auto& tap = cell.GetObject().Add<Engine::TapGesture>();
    auto& touches = cell.GetObject().Add<CellTouchController>();
    SetField(touches, "_tapGesture", Engine::Ref(tap));
    SetField(touches, "_cell", Engine::Ref(cell));
    SetField(touches, "_cellPresenter", cell.GetPresenter());
    Field.Settle();
    int taps = 0;
    const auto tapped = cell.GetPresenter()->CellTapped.Add([&](CellComponent&) { ++taps; });

    tap.Tapped.Raise();
    EXPECT_EQ(taps, 0);
    // With no goals left the board moves on to the second zone, and the same tap now gets through.
    Field.HasTargetsIn = [](Engine::RectInt) { return false; };
    Field.ZoneGoals->ZoneGoalsChanged.Raise();
    Field.Settle();
    tap.Tapped.Raise();
    EXPECT_EQ(taps, 1);
}

}
