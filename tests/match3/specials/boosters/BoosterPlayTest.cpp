/*
 * Plays boosters as a player would: a level is opened on a fixed board, simulated pointer events
 * reach buttons and cells through the camera, and counts, chips and locks are checked afterwards.
 * The constructor prepares and opens the level, `Arm` takes a booster, `Tap` or `Swipe` aims it,
 * and `Run` lets game time pass before the expectations. The world's exclusive pointer lock stands
 * for a booster being in hand. The expected counts build on the starting stock of three hammers,
 * two gloves and one box gloves item.
 */
#include "core/app/controls/GameControlsSystem.h"
#include "core/presentation/canvas/CanvasSorter.h"
#include "core/presentation/popups/PopupSystem.h"
#include "core/state/items/CountedItemInstance.h"
#include "core/state/items/InstanceContainers.h"
#include "engine/Transform.h"
#include "engine/graphics/Camera.h"
#include "engine/input/Pointers.h"
#include "match3/board/GridSystem.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/stabilization/FieldStabilizationSystem.h"
#include "match3/levels/Level.h"
#include "match3/levels/LevelSystem.h"
#include "match3/levels/requirements/LimitationsSystem.h"
#include "match3/levels/requirements/RequirementInstance.h"
#include "match3/levels/sketch/BoardSketch.h"
#include "match3/rules/matching/MatchSystem.h"
#include "match3/specials/boosters/BoxGlovesSystem.h"
#include "match3/specials/boosters/GloveSystem.h"
#include "match3/specials/boosters/HammerSystem.h"
#include "support/Board.h"
#include "support/GameTest.h"

#include <algorithm>
#include <utility>
#include <vector>

namespace Morvane::Match3 {

/// Boosters in the player's hand, with nothing but touches.
class BoosterPlayTest : public GameTest {
protected:
    BoosterPlayTest()
    {
        // Seed and board are written into the level before `OpenLevel`, so that the scene is built
        // from them. Six strings of six dots give a board of 6 x 6, and the fixed seed keeps the
        // chips the same in each run, which tests with hard-coded cells rely on.
        const auto level = Find<LevelSystem>("scenes/home")->GetCurrentLevelInfo()->Level;
        SetField(*level, "_randomSeeds", std::vector<int> { 11 });
        SetField(*level, "_board", BoardSketch { std::vector<std::string>(6, "......") });
        OpenLevel();
    }

    template <class T>
    T& Get()
    {
        return *Find<T>("scenes/match3");
    }
    CellComponent& At(int x, int y) { return *Get<GridSystem>().GetCell({ x, y }); }
    Engine::SceneObject& FindButton(const std::string& name)
    {
        // The boosters share one parent, so the hammer leads to the others too: "GloveButton"
        // becomes the path "GloveButton/Button". The result is dereferenced at once, so the name
        // has to exist.
        return *Get<HammerSystem>().GetObject().GetParent()->FindChild(name + "/Button");
    }
    int GetCount(const BaseBoosterSystem& booster)
    {
        return Get<Core::CountedItemInstanceContainer>().GetInstance(booster.GetInventoryItem())->GetCount();
    }

    // Waits half a second after the tap, so a test that must act earlier uses `Tap` directly. The
    // check is an expectation, not an assertion: the test goes on when it fails.
    void Arm(const char* button)
    {
        Tap(FindButton(button));
        Run(Seconds(0.5f));
        EXPECT_TRUE(IsInputLocked());
    }
    bool IsInputLocked() { return World->GetSystem<Engine::Pointers>().HasExclusive(); }
    // Tries the exchange on the real board and undoes it, so the board is unchanged afterwards.
    // Both cells are checked because either chip may complete a line in its new place, and the
    // answer has to be taken before the second swap.
    bool MakeMatch(CellComponent& cell, CellComponent& next)
    {
        const auto isMatched = [this](const CellComponent& each) {
            return Get<MatchSystem>().HasMatch(each.GetGridPosition(), GridArea::Whole);
        };
        cell.SwapChipsSilently(next);
        const bool isMatch = isMatched(cell) || isMatched(next);
        cell.SwapChipsSilently(next);
        return isMatch;
    }
    /// Their exchange makes no match.
    std::pair<Engine::Ref<CellComponent>, Engine::Ref<CellComponent>> FindNeighbours(bool areEqual)
    {
        const auto getName = [](const auto& cell) { return cell->GetChip()->GetObject().GetName(); };
        // The last column has no right neighbour, so `next` is tested before its chip is read.
        // With `areEqual` false, chips named "R" and "G" give `false == false`, so the pair is
        // taken unless exchanging it makes a match.
        for (const auto& cell : Get<GridSystem>().GetCells())
            if (const auto next = cell->GetCellNearby(Direction::Right);
                next && (getName(cell) == getName(next)) == areEqual && !MakeMatch(*cell, *next))
                return { cell, next };
        throw Engine::InvalidOperationError("no such cells");
    }

    void Tap(const Engine::SceneObject& object) { Swipe(object, object); }
    void Swipe(const Engine::SceneObject& from, const Engine::SceneObject& to)
    {
        const auto place = [](const auto& object) {
            return Engine::Camera::GetMain()->WorldToScreen(object.GetTransform().GetPosition()).Flat();
        };
        auto& pointers = World->GetSystem<Engine::Pointers>();
        // Each pointer event gets a frame of its own, so press, move and release arrive one after
        // another. With equal places this is a tap.
        pointers.Press(0, place(from));
        RunFrame();
        pointers.Move(0, place(to));
        RunFrame();
        pointers.Release(0, place(to));
        RunFrame();
    }
};

TEST_F(BoosterPlayTest, TheHammerSmashesTheChipThatIsTapped)
{
    auto& hammer = Get<HammerSystem>();
    // Watches this very chip: the reference turns null when the chip is destroyed, whatever the
    // cell holds later.
    const auto chip = At(3, 3).GetChip();
    Arm("HammerButton");
    Tap(At(3, 3).GetObject());
    // Follows the first tap without a pause, while that strike is still under way. It must not
    // cost a second hammer, so the count goes from 3 to 2 and not to 1.
    Tap(At(3, 4).GetObject());
    Run(Seconds(2));
    EXPECT_FALSE(chip);
    EXPECT_EQ(GetCount(hammer), 2) << "one strike at a time";
    EXPECT_FALSE(hammer.IsEnabled());
    EXPECT_FALSE(IsInputLocked());
}

TEST_F(BoosterPlayTest, TheGloveSwapsTwoChipsWithoutAMatch)
{
    // The chips differ, so the swap is accepted, and they make no match, so both survive and can
    // be looked up in each other's cell.
    const auto [from, to] = FindNeighbours(false);
    const auto first = from->GetChip();
    const auto second = to->GetChip();
    Arm("GloveButton");
    Swipe(from->GetObject(), to->GetObject());
    Run(Seconds(2));
    EXPECT_EQ(first->GetCell(), to);
    EXPECT_EQ(second->GetCell(), from);
    EXPECT_EQ(GetCount(Get<GloveSystem>()), 1);
    EXPECT_FALSE(IsInputLocked());

    // The second glove exchanges the same two cells again, which brings `first` back to where it
    // began.
    Arm("GloveButton");
    Tap(from->GetObject());
    Tap(to->GetObject());
    Run(Seconds(2));
    EXPECT_EQ(first->GetCell(), from) << "two taps do it too";
}

TEST_F(BoosterPlayTest, TheGloveIsNotUsedUpByTwoEqualChips)
{
    const auto [from, to] = FindNeighbours(true);
    Arm("GloveButton");
    Swipe(from->GetObject(), to->GetObject());
    Run(Seconds(2));
    EXPECT_EQ(GetCount(Get<GloveSystem>()), 2);
    EXPECT_TRUE(Get<GloveSystem>().IsEnabled()) << "it stays in the player's hand";
}

/// The match counts, the move doesn't.
TEST_F(BoosterPlayTest, AGloveCanMakeAMatch)
{
    // Depends on the seed: on this board, moving the chip one cell to the right completes a match.
    const auto chip = At(2, 3).GetChip();
    Arm("GloveButton");
    Swipe(At(2, 3).GetObject(), At(3, 3).GetObject());
    Run(Seconds(3));
    EXPECT_FALSE(chip);
    EXPECT_EQ(Get<LimitationsSystem>().GetLimitations().front()->GetNormalizedProgress(), 0);
}

TEST_F(BoosterPlayTest, BoxGlovesClearARowAndAColumn)
{
    // Column 3 and row 2 share the cell (3, 2), so 6 + 6 - 1 = 11 chips are watched. They are
    // collected before the strike, because the cells may hold new chips once the field is stable
    // again.
    std::vector<Engine::Ref<ChipComponent>> chips;
    for (const auto& cell : Get<GridSystem>().GetCells())
        if (cell->GetGridPosition().X == 3 || cell->GetGridPosition().Y == 2)
            chips.push_back(cell->GetChip());
    Arm("BoxGlovesButton");
    Tap(At(3, 2).GetObject());
    Run(Seconds(5));
    EXPECT_EQ(std::ranges::count(chips, nullptr), std::ssize(chips));
    EXPECT_EQ(GetCount(Get<BoxGlovesSystem>()), 0);
    EXPECT_TRUE(Get<FieldStabilizationSystem>().IsFieldStable());

    // Not `Arm`, since the count is 0 and the button opens a popup instead of handing out a
    // booster.
    Tap(FindButton("BoxGlovesButton"));
    Run(Seconds(2));
    EXPECT_TRUE(Get<Core::PopupSystem>().HasShowingPopup()) << "none left: more are offered";
}

TEST_F(BoosterPlayTest, ATapBesideTheBoardPutsTheBoosterBack)
{
    Arm("HammerButton");
    // Another booster's button counts as beside the board too: the hammer goes back unspent, and
    // the same tap doesn't take the glove.
    Tap(FindButton("GloveButton"));
    Run(Seconds(1));
    EXPECT_FALSE(Get<HammerSystem>().IsEnabled());
    EXPECT_FALSE(Get<GloveSystem>().IsEnabled());
    EXPECT_EQ(GetCount(Get<HammerSystem>()), 3);
}

TEST_F(BoosterPlayTest, OnlyTheBoosterInHandStandsOutOfTheShade)
{
    const auto getLayer = [this](const char* button) {
        return FindButton(button).GetParent()->Get<Core::CanvasSorter>()->GetSortingLayer();
    };
    const auto usual = getLayer("GloveButton");
    Arm("HammerButton");
    EXPECT_EQ(getLayer("HammerButton"), usual);
    EXPECT_NE(getLayer("GloveButton"), usual);
    // The first tap puts the hammer back and the second takes the glove only a few frames later,
    // with no `Run` in between.
    Tap(FindButton("HammerButton"));
    Tap(FindButton("GloveButton"));
    EXPECT_EQ(getLayer("GloveButton"), usual) << "taken while the shade still fades";
}

TEST_F(BoosterPlayTest, TheEndOfALevelPutsTheBoosterBack)
{
    // `Arm` would wait until the shading is well under way, while here the end of the level has to
    // come within a few frames of the tap.
    Tap(FindButton("HammerButton"));
    const auto end = Get<Core::GameControlsSystem>().EnableMode(
        Engine::AssetStore::Current().Load<Core::GameControlsMode>("modes/level-end"));
    Run(Seconds(1));
    EXPECT_FALSE(Get<HammerSystem>().IsEnabled()) << "also when it comes while the screen is still being shaded";
    EXPECT_FALSE(IsInputLocked());
}

TEST_F(BoosterPlayTest, NothingStaysLockedWhenTheLevelIsLeft)
{
    Arm("HammerButton");
    // The pointers belong to the world and not to the level's scene, so a lock that isn't released
    // would still be there at home.
    GoHome();
    EXPECT_FALSE(IsInputLocked());
}

}
