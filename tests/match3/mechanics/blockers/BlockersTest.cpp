/*
 * Checks blockers that cover one or more cells: what a hit takes off them, what they set free,
 * when the goal counts it and when the board settles. Each test opens a mechanics level from a
 * drawing, hits cells through the fixture and lets time pass, since much of the outcome waits for
 * clips and flights. The cells of a large blocker hold stub chips that lead to one shared holder,
 * and that holder carries the health. Rows are drawn from the top down, with (0, 0) at the bottom
 * left.
 */
#include "core/state/JsonNodeSerializer.h"
#include "engine/Scene.h"
#include "engine/SceneObject.h"
#include "engine/World.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/content/AssetStore.h"
#include "engine/graphics/Renderer.h"
#include "engine/skeleton/SkeletonPlayer.h"
#include "engine/sound/AudioSource.h"
#include "match3/board/chip/IChipPresenter.h"
#include "match3/board/impact/ImpactSystem.h"
#include "match3/board/impact/ImpactType.h"
#include "match3/levels/Level.h"
#include "match3/levels/LevelBuilderOriginsFactory.h"
#include "match3/levels/requirements/CountedRequirementInstance.h"
#include "match3/mechanics/blockers/BaseStubHolder.h"
#include "match3/mechanics/blockers/ProjectileHolderPresenter.h"
#include "match3/mechanics/blockers/SingleStubChip.h"
#include "match3/mechanics/layers/CellLayer.h"
#include "match3/mechanics/layers/UnderlayComponentProvider.h"
#include "match3/mechanics/layers/UnderlayGeneratorsProvider.h"
#include "support/Board.h"
#include "support/MechanicsLevel.h"
#include "support/SceneTest.h"

#include <fmt/format.h>

#include <algorithm>

namespace Morvane::Match3 {

class BlockersTest : public MechanicsLevel {
protected:
    // Hides the inherited method to give it a default type, that of a match beside the blocker.
    void Hit(int x, int y, const std::string& type = "Neighbour") { MechanicsLevel::Hit(x, y, type); }

    /// None when an ordinary chip is there.
    Engine::Ref<BaseStubHolder> FindHolder(int x, int y)
    {
        const auto chip = GetCell(x, y).GetChip();
        const auto stub = chip ? chip->GetObject().Get<SingleStubChip>() : nullptr;
        return stub ? stub->GetStubHolder() : nullptr;
    }
    int GetCounter() { return GetGoal().GetCounter(); }
};

TEST_F(BlockersTest, WhatHidesInABoxCountsWhenItHasArrived)
{
    Open("HiddenElementBox", 5, R"("blockers": [ [ "w", { "kind": "WideBox" } ] ],
        "rows": [ ".....", ".....", ".....", ".ww..", "....." ])");
    Hit(1, 1);
    Hit(2, 1);
    // Both cells were hit without a pause, and the box lost a single point. The next hit comes
    // after a wait and breaks it.
    EXPECT_EQ(FindHolder(1, 1)->GetHealth(), 1) << "one hit at a time";
    Wait(1);
    Hit(2, 1);
    Wait(0.3f);
    EXPECT_FALSE(FindHolder(1, 1));
    // The box has gone but its content is still on the way: it does not count yet, and it keeps
    // the board from settling.
    EXPECT_EQ(GetCounter(), 0);
    EXPECT_FALSE(IsSettled());
    Wait(3);
    EXPECT_EQ(GetCounter(), 1);
    EXPECT_TRUE(IsSettled());
    EXPECT_FALSE(GetCell(1, 1).IsEmpty());
}

/// With the last move the level would be lost in between.
TEST_F(BlockersTest, TheBoardDoesNotSettleBeforeTheMouseIsOut)
{
    // Gaps to the left and below and boxes on top keep chips from falling into the hole, so no
    // refill keeps the board busy in place of the mouse.
    Open("HiddenElementBox", 1,
        R"("blockers": [ [ "w", { "kind": "WideBox", "health": 1 } ], [ "b", { "kind": "Box" } ] ],
        "rows": [ "....#bb", "....#ww", "....###" ])");
    Hit(5, 1);
    for (int frame = 0; frame < 30 && !GetGoal().IsReaching(); ++frame) {
        Engine::World::Current().Frame();
        // Checked after each frame, since a single settled frame would be enough to lose the
        // level.
        ASSERT_FALSE(IsSettled()) << frame;
    }
    // The loop also ends when its 30 frames run out, and this tells the two ends apart.
    EXPECT_TRUE(GetGoal().IsReaching());
}

TEST_F(BlockersTest, TheBoardDoesNotWaitForeverForTheMouse)
{
    Open("HiddenElementBox", 5, R"("blockers": [ [ "w", { "kind": "WideBox", "health": 1 } ] ],
        "rows": [ ".....", ".....", ".....", ".ww..", "....." ])");
    const auto player = FindHolder(1, 1)->GetObject().GetInChildren<Engine::ClipPlayer>();
    const auto delay = player->Started.Add([&](const Engine::Clip& clip) {
        // Setting the clip back by 99 seconds keeps it from ending within the test, so what waits
        // for its end must give up by itself.
        if (clip.GetName() == "break")
            player->SetTime(-99);
    });
    Hit(1, 1);
    Wait(6);
    EXPECT_TRUE(IsSettled());
    EXPECT_EQ(
        Log.Take(), std::vector<std::string> { "The board has waited too long for a view, and goes on without it" });
}

TEST_F(BlockersTest, NothingComesOutOfAnEmptyBox)
{
    Open("HiddenElementBox", 5,
        R"("blockers": [ [ "t", { "kind": "TallBox", "health": 1, "empty": true } ] ], "rows": [ ".....", ".....", ".t...", ".t...", "....." ])");
    // With a health of 1 a single hit opens the box, and the board must settle although nothing
    // flies out.
    Hit(1, 1, "Explosion");
    Wait(3);
    EXPECT_FALSE(FindHolder(1, 1));
    EXPECT_EQ(GetCounter(), 0);
    EXPECT_TRUE(IsSettled());
}

TEST_F(BlockersTest, AShelfLosesWhatMatchesBesideIt)
{
    // The colours fill the shelf from the top left: R and G above, R and B below. Each hit is
    // given a second to take effect before the counter is read.
    Open("ColorElements", 9, R"("blockers": [ [ "s", { "kind": "Shelf", "colors": "RGRB" } ] ],
        "rows": [ ".....", ".....", ".....", ".ss..", ".ss.." ])");
    const auto hit = [this](int x, int y, const std::string& type) {
        Hit(x, y, type);
        Wait(1);
        return GetCounter();
    };
    EXPECT_EQ(hit(2, 0, "NeighbourYellow"), 0);
    EXPECT_EQ(hit(2, 0, "NeighbourGreen"), 1);
    EXPECT_EQ(hit(2, 0, "NeighbourGreen"), 1) << "there is no second one";
    EXPECT_EQ(hit(2, 0, "Booster"), 2) << "the blue one that stands there";
    // The booster has already taken the only blue one, so a blue match finds nothing.
    EXPECT_EQ(hit(2, 0, "NeighbourBlue"), 2);
    // The place at (2, 0) is empty by now, yet an explosion still takes one of the two reds left.
    EXPECT_EQ(hit(2, 0, "Explosion"), 3);
    // One red remains, so the holder must still be there. Taking that one removes the shelf.
    ASSERT_TRUE(FindHolder(1, 0));
    EXPECT_EQ(hit(1, 1, "NeighbourRed"), 4);
    EXPECT_FALSE(FindHolder(1, 0));
}

TEST_F(BlockersTest, ACrateCountsWhenItIsGone)
{
    Open("Blocker2X2", 9, R"("blockers": [ [ "c", { "kind": "Crate", "health": 3 } ] ],
        "rows": [ ".....", ".....", ".....", ".cc..", ".cc.." ])");
    // The name lists the covered cells, the upper row first and from left to right.
    EXPECT_EQ(FindHolder(1, 1)->GetObject().GetName(), "Blocker2X2Holder_(1, 1)(2, 1)(1, 0)(2, 0)");
    const Counter stirs(FindHolder(1, 1)->GetObject().GetInChildren<Engine::SkeletonPlayer>()->Started);
    // The level is left alone for over a minute, and the crate has to stir by itself in that time.
    Wait(62);
    EXPECT_GT(stirs, 0) << "however long the player thinks";
    for (int health = 3; health > 0; --health) {
        EXPECT_EQ(FindHolder(2, 0)->GetHealth(), health);
        EXPECT_EQ(GetCounter(), 0);
        // Two cells hit together cost one point, so three rounds are needed. The goal counts the
        // crate once, not its points or its four cells.
        Hit(1, 1);
        Hit(2, 1);
        Wait(1);
    }
    EXPECT_EQ(GetCounter(), 1);
    EXPECT_FALSE(FindHolder(2, 0));
}

TEST_F(BlockersTest, APlanterLeavesGrassAllAround)
{
    constexpr int seed = 4; // no match cuts the grass meanwhile
    Open("Planter", 9, R"("blockers": [ [ "p", { "kind": "Planter", "health": 2 } ] ],
        "layers": { "grass": [ ".....", ".....", "..2..", ".....", "....." ] },
        "rows": [ ".....", ".....", ".....", "pp...", "pp..." ])",
        seed);
    const auto underlays = Runner.Find<UnderlayComponentProvider>();
    const auto generators = Runner.Find<UnderlayGeneratorsProvider>();
    Hit(0, 1);
    Wait(1);
    // The first hit leaves one point, so there is just the grass drawn at (2, 2) and the planter
    // still counts as a generator.
    EXPECT_EQ(underlays->GetLayers().size(), 1u);
    EXPECT_EQ(generators->GetUnderlayGenerators().size(), 1u);
    Hit(0, 1);
    Wait(0.5f);
    EXPECT_EQ(GetCounter(), 1);
    // The planter covers x and y from 0 to 1. A full ring would make 4 by 4 cells, but the left
    // and lower edges cut it to 3 by 3, its own four cells included.
    EXPECT_EQ(underlays->GetLayers().size(), 9u) << "the board ends on two sides";
    // The old grass keeps its 2 and is not replaced by the new grass, which has a health of 1.
    EXPECT_EQ(underlays->Find(GetCell(2, 2))->GetHealth(), 2) << "what grew there before stays";
    EXPECT_EQ(underlays->Find(GetCell(0, 0))->GetHealth(), 1);
    EXPECT_TRUE(generators->GetUnderlayGenerators().empty());
}

TEST_F(BlockersTest, WhoLeavesAPlanterBehindHasNotWon)
{
    Open("GrownGrass", 0, R"("blockers": [ [ "p", { "kind": "Planter" } ] ],
        "rows": [ ".....", ".....", ".....", "pp...", "pp..." ])");
    // The goal asks for 0, so what keeps it open is the planter, and switching off its object must
    // not pass for removing it.
    FindHolder(0, 1)->GetObject().SetActive(false); // as when the window is closed
    EXPECT_FALSE(GetGoal().IsReached());
}

/// Wherever it is hit.
TEST_F(BlockersTest, AFenceGoesFromItsEnd)
{
    Open("Barrier", 9, R"("blockers": [ [ "f", { "kind": "Fence" } ] ],
        "rows": [ ".....", ".....", ".....", "fff..", "....." ])");
    // The hit lands on the left cell, but it is the right one, at x 2, that goes.
    Hit(0, 1);
    Wait(1);
    EXPECT_TRUE(FindHolder(0, 1));
    EXPECT_TRUE(FindHolder(1, 1));
    EXPECT_FALSE(FindHolder(2, 1));
    Hit(0, 1);
    // Two cells hit without a pause take two pieces here, unlike with a crate or a box. The fence
    // counts once, when it has gone.
    Hit(1, 1);
    Wait(2);
    EXPECT_FALSE(FindHolder(0, 1));
    EXPECT_EQ(GetCounter(), 1);
    EXPECT_TRUE(IsSettled());
}

/// Also on one cell and at once, unless they were aimed together.
TEST_F(BlockersTest, SeparateHitsCountOneByOne)
{
    // Each entry fills the last two rows of the drawing, because the fence lies in one row and the
    // others cover two by two cells.
    const std::pair<const char*, const char*> cases[] = { { "Fence", R"(".....", "bbbb.")" },
        { "Shelf", R"("bb...", "bb...")" }, { "Planter", R"("bb...", "bb...")" } };
    for (const auto& [kind, rows] : cases) {
        Open("Barrier", 9,
            fmt::format(R"("blockers": [ [ "b", {{ "kind": "{}", "health": 4 }} ] ],
                "rows": [ ".....", ".....", ".....", {} ])",
                kind, rows));
        const auto holder = FindHolder(0, 0);
        // Two hits on one cell, 0.05 seconds apart, both count: 4 becomes 2.
        Hit(0, 0, "Explosion");
        Wait(0.05f);
        Hit(0, 0, "Explosion");
        Wait(1);
        EXPECT_EQ(holder->GetHealth(), 2) << kind;
        const std::vector<Engine::Ref<CellComponent>> wave { GetCell(0, 0), GetCell(1, 0) };
        // These impacts are scheduled in one call, so the two cells share one hit and 2 becomes 1.
        // Performing them apart from each other must not change that.
        for (const auto& impact : Runner.Find<ImpactSystem>()->ScheduleImpact(
                 wave, -1, Engine::AssetStore::Current().Load<ImpactType>("match3/impacts/Explosion")))
            impact->Perform();
        Wait(1);
        EXPECT_EQ(holder->GetHealth(), 1) << kind;
    }
}

TEST_F(BlockersTest, AFenceShowsOneHitAfterAnother)
{
    Open("Barrier", 9, R"("blockers": [ [ "f", { "kind": "Fence" } ] ],
        "rows": [ ".....", ".....", ".....", "ffff.", "....." ])");
    const auto fence = FindHolder(0, 1);
    for (int x = 0; x < 3; ++x)
        Hit(x, 1);
    // Three hits at once are shown in turn. After 0.1 seconds the health is still 4, after 0.34 it
    // is 3 and after 0.58 it is 2. The loop ends at 0.72, and at 0.82 the last point left is 1.
    for (int health = 4; health > 1; --health) {
        Wait(0.1f);
        EXPECT_EQ(fence->GetHealth(), health);
        // The hits still waiting to be shown must keep the board from settling.
        EXPECT_FALSE(IsSettled());
        Wait(0.14f);
    }
    Wait(0.1f);
    EXPECT_EQ(fence->GetHealth(), 1);

    Wait(1);
    const auto player = fence->GetObject().GetInChildren<Engine::ClipPlayer>();
    const auto sways = [&](int x) {
        Runner.Tap(GetCell(x, 1));
        return player->GetPlaying() && player->GetPlaying()->GetName() == "sway";
    };
    // The lost cell is tapped first, as a sway started by the other tap would still be playing and
    // be taken for its own.
    EXPECT_FALSE(sways(3)) << "an ordinary chip is there now";
    EXPECT_TRUE(sways(0));
}

TEST_F(BlockersTest, ABiscuitFliesAlsoWhereTheClipForgetsIt)
{
    Open("Biscuit", 9, R"("blockers": [ [ "t", { "kind": "Tray", "health": 3 } ] ],
        "rows": [ ".....", ".....", ".....", ".tt..", ".tt.." ])");
    // Takes out what was logged while the level opened, so that the comparison below sees only
    // what the hit causes.
    Log.Take();
    // Hits now play a clip that never launches the biscuit. It has to fly when the clip ends, with
    // a line in the log.
    SetField(*FindHolder(1, 0)->GetObject().GetInChildren<ProjectileHolderPresenter>(), "_impactAnimNameFormat",
        std::string("ping"));
    Hit(1, 0);
    Wait(3);
    EXPECT_EQ(GetCounter(), 1);
    EXPECT_EQ(
        Log.Take(), std::vector<std::string> { "Nothing has called \"LaunchProjectiles\" by the end of its clip" });
}

TEST_F(BlockersTest, EachHitOnATrayFreesABiscuit)
{
    Open("Biscuit", 9, R"("blockers": [ [ "t", { "kind": "Tray", "health": 3 } ] ],
        "rows": [ ".....", ".....", ".....", ".tt..", ".tt.." ])");
    Hit(1, 0);
    Hit(2, 1);
    Hit(2, 1);
    // The hits on (1, 0) and (2, 1) are one blow on different cells. The second hit on (2, 1)
    // begins another, so 3 becomes 1, and that at once, before any clip has run.
    EXPECT_EQ(FindHolder(1, 0)->GetHealth(), 1) << "all cells at once, each once";
    Wait(3);
    EXPECT_EQ(GetCounter(), 2);
    Hit(1, 1);
    Wait(3);
    EXPECT_EQ(GetCounter(), 3);
    EXPECT_FALSE(FindHolder(1, 0));
}

TEST_F(BlockersTest, APresentMustBeOpenedFirst)
{
    Open("Biscuit", 9, R"("blockers": [ [ "p", { "kind": "Present" } ] ],
        "rows": [ ".....", ".....", ".....", ".pp..", ".pp.." ])");
    // Both hits only open the present, and neither takes a biscuit. Once it is open, the same two
    // hits free one each.
    Hit(1, 0);
    Hit(2, 0);
    Wait(3);
    EXPECT_EQ(FindHolder(1, 0)->GetHealth(), 9);
    EXPECT_EQ(GetCounter(), 0);
    Hit(1, 0);
    Hit(2, 0);
    Wait(3);
    EXPECT_EQ(GetCounter(), 2);
}

TEST_F(BlockersTest, AFullBowlStaysUntilNobodyNeedsItAnyMore)
{
    Open("Biscuit", 4, R"("blockers": [ [ "b", { "kind": "FullBowl" } ] ],
        "rows": [ ".....", ".....", ".....", ".b...", "....." ])");
    const auto bowl = GetCell(1, 1).GetChip();
    for (int count = 1; count <= 3; ++count) {
        Hit(1, 1);
        Wait(2);
        EXPECT_EQ(GetCounter(), count);
    }
    // Hits do not use up the bowl: the same chip is still in the cell after three biscuits.
    EXPECT_EQ(GetCell(1, 1).GetChip(), bowl);
    // The fourth biscuit meets the goal. The next hit comes 0.3 seconds later and must not add a
    // fifth.
    Hit(1, 1);
    Wait(0.3f);
    Hit(1, 1);
    Wait(2);
    EXPECT_EQ(GetCounter(), 4) << "what is too much does not fly";
    EXPECT_NE(GetCell(1, 1).GetChip(), bowl);
    EXPECT_TRUE(GetCell(1, 1).GetObject().FindChild("Empty bowl")) << "it stays there, put away";
}

TEST_F(BlockersTest, AFullBowlBelowIceLeavesRoomForChips)
{
    Open("Biscuit", 1, R"("blockers": [ [ "b", { "kind": "FullBowl" } ] ],
        "rows": [ ".....", ".....", ".....", ".b.b.", "....." ], "layers": { "ice": [ ".....", ".....", ".....", "...*.", "....." ] })");
    // The reference turns null when its chip is destroyed, which happens to the bowl under the ice
    // as soon as the goal has its one biscuit.
    const Engine::Ref covered(GetChip(3, 1));
    Hit(1, 1);
    Wait(2);
    EXPECT_FALSE(covered);
    // This breaks the ice. The cell below it is vacant by now, so a chip must be able to come in.
    Hit(3, 1);
    Wait(2);
    EXPECT_FALSE(GetCell(3, 1).IsEmpty());
}

TEST_F(BlockersTest, TheLevelMayEndInTheMiddleOfAHit)
{
    // Nothing is expected here by value: opening the next level tears down the old one 0, 0.12 or
    // 0.3 seconds into a hit, and that must not fail.
    for (const char* kind : { "WideBox", "Shelf", "Fence", "Tray", "Bowl" })
        for (const float seconds : { 0.f, 0.12f, 0.3f }) {
            Open("Biscuit", 9,
                fmt::format(R"("blockers": [ [ "b", {{ "kind": "{}", "health": 1 }} ] ],
                    "rows": [ ".....", ".....", ".....", ".bb..", ".{}.." ])",
                    kind, kind == std::string("Shelf") || kind == std::string("Tray") ? "bb" : ".."));
            Hit(1, 1, "Explosion");
            Hit(2, 1, "Explosion");
            Wait(seconds);
        }
}

TEST_F(BlockersTest, ABoxIsSeenHoweverManyHitsItTakes)
{
    Open("Box", 9,
        R"("blockers": [ [ "b", { "kind": "Box", "health": 3 } ] ], "rows": [ ".....", ".....", ".....", ".b...", "....." ])");
    const auto pictures = GetChip(1, 1).GetPresenter()->GetViewObject().GetAllInChildren<Engine::Renderer>();
    // One visible renderer is enough, as a view may hold pictures for other states that are
    // switched off.
    EXPECT_TRUE(std::ranges::any_of(pictures, [](const auto& each) { return each->IsActiveAndEnabled(); }));
}

TEST_F(BlockersTest, AHitIsHeard)
{
    // Searches the audio sources of all scenes, because the sound need not come from an object
    // below the blocker.
    const auto isHeard = [](const std::string& sound) {
        for (const Engine::Scene* scene : Engine::World::Current().GetScenes())
            for (const auto& root : scene->GetRoots())
                for (const auto& source : root->GetAllInChildren<Engine::AudioSource>())
                    if (source->IsPlaying() && source->GetClip()->GetName() == sound)
                        return true;
        return false;
    };
    for (const char* kind : { "Box", "Bowl", "FullBowl", "Fence" }) {
        Open("Biscuit", 9,
            fmt::format(R"("blockers": [ [ "b", {{ "kind": "{}" }} ] ],
                "rows": [ ".....", ".....", ".....", ".bb..", "....." ])",
                kind));
        Hit(1, 1);
        Wait(0.1f);
        EXPECT_TRUE(isHeard("blocker-hit")) << kind;
    }
}

/// The rest of the level must still be built.
TEST_F(BlockersTest, ABlockerWithoutAllItsChipsIsLeftOut)
{
    Open("Blocker2X2", 9, R"("blockers": [ [ "c", { "kind": "Crate" } ] ],
        "rows": [ ".....", ".....", ".....", ".cc..", ".cc.." ])");
    ASSERT_TRUE(FindHolder(2, 1));
    const auto level = Engine::AssetStore::Current().Load<Level>("match3/levels/mechanics");
    const auto origins = Engine::AssetStore::Current().Load<LevelBuilderOriginsFactory>("match3/origins");
    // The compact form has no spaces, which the text searched for below relies on.
    auto layout =
        Core::JsonNodeSerializer(Core::JsonNodeSerializer::Layout::Compact).Serialize(*level->MakeLayout(*origins));
    const std::string place = R"("stubChipPositions":[{"x":1,)";
    // Moves the first stub position from (1, 1) to (9, 1), outside a board that is five cells
    // wide. Were the text not found, replace would throw rather than leave the layout as it was.
    layout.replace(layout.find(place), place.size(), R"("stubChipPositions":[{"x":9,)");
    SetField(*level, "_levelLayout", layout);
    // Opens the changed level by its name, as Open would draw it anew.
    Runner.OpenNamed("mechanics");
    EXPECT_FALSE(FindHolder(2, 1));
    const auto log = Log.Take();
    // The message must come exactly once, though other lines may be in the log.
    EXPECT_EQ(std::ranges::count(log, "A Blocker2X2Holder is left out: it has no stub chip at (9, 1)"), 1);
}

TEST_F(BlockersTest, TheBiscuitsInABowlHopWhenTappedAndLeaveOneByOne)
{
    Open("Biscuit", 9,
        R"("blockers": [ [ "o", { "kind": "Bowl" } ] ], "rows": [ ".....", ".....", ".....", ".o...", "....." ])");
    Wait(0.5f);
    auto& view = GetChip(1, 1).GetPresenter()->GetViewObject();
    const auto getPlaying = [&] {
        std::string names;
        // Gives one word for each active biscuit, "-" for one at rest. Biscuits that have left are
        // switched off and drop out, which is how the last check finds two.
        for (const auto& player : view.GetAllInChildren<Engine::SkeletonPlayer>(Engine::Inactive::Skipped))
            names += (player->IsPlaying() ? player->GetPlaying()->GetName() : "-") + " ";
        return names;
    };
    EXPECT_EQ(getPlaying(), "- - - ") << "at rest they cost nothing";
    GetChip(1, 1).GetPresenter()->OnTapped();
    EXPECT_EQ(getPlaying(), "hop hop hop ");
    // Lets the hops from the tap end, so that those read after the hit were started by the hit.
    Wait(1);

    Hit(1, 1);
    EXPECT_EQ(getPlaying(), "hop hop leave ");
    Wait(1);
    EXPECT_EQ(getPlaying(), "- - ");
}

}
