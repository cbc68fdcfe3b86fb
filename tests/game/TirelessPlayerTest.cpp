/*
 * Checks the automatic player itself: that its games can be repeated, that its rules notice faults
 * and that its album knows what it has seen. Most tests start a PlayedGame in a fresh folder, let
 * it run for ten seconds, cause one fault by hand and expect exactly that one from GameRules. Time
 * passes only through performed steps, so minutes of play are counted in frames.
 */
#include "core/app/controls/InputLockSystem.h"
#include "core/state/items/CountedItem.h"
#include "match3/board/GridSystem.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/cell/CellProcessType.h"
#include "match3/levels/BaseLoadingSequenceM3.h"
#include "player/Album.h"
#include "player/GameRules.h"
#include "player/Session.h"
#include "support/TemporaryFolder.h"

#include <gtest/gtest.h>

namespace Morvane {

class TirelessPlayerTest : public testing::Test {
protected:
    // In frames, at 60 a second; Minute / 6 is ten seconds, or 600 frames.
    static constexpr int Minute = 60 * 60;
    static inline const Engine::DateTime Noon { 2026, 3, 4, 12, 0, 0, Engine::DateTimeKind::Utc };

    static PlayerStep Wait(int frames) { return { .Done = PlayerStep::Kind::Wait, .Frames = frames }; }

    TemporaryFolder Saves;
};

TEST_F(TirelessPlayerTest, ASeedPlaysTheSameGameAgainAndItsStepsDoToo)
{
    // Each session gets its own folder, so none of them begins with what another has saved.
    const TemporaryFolder others[2];
    Session first { .Seed = 7, .Began = Noon };
    first.Play(Saves.Path, {}, 60);
    ASSERT_GT(first.Steps.size(), 30u);
    Session second { .Seed = 7, .Began = Noon };
    second.Play(others[0].Path, {}, 60);
    EXPECT_EQ(second.Steps, first.Steps);
    EXPECT_EQ(second.Possessions, first.Possessions);

    // Here the steps are given beforehand, and playing them must lead to the same possessions and
    // the same end.
    Session repeated { .Seed = 7, .Began = Noon, .Steps = first.Steps };
    repeated.Play(others[1].Path, {}, 60);
    EXPECT_EQ(repeated.Possessions, first.Possessions);
    EXPECT_EQ(repeated.Ended, first.Ended);
}

TEST_F(TirelessPlayerTest, ItSeesALockThatNobodyEnds)
{
    PlayedGame game(Saves.Path, Noon, 1);
    GameRules rules(game, {});
    game.Perform(Wait(Minute / 6));
    // Nothing may be wrong before the lock, or the fault below would prove nothing.
    EXPECT_TRUE(rules.Judge(Wait(0)).empty());
    // The variable is never read; it holds the lock through the two minutes that follow.
    const auto lock = PlayedGame::Find<Core::InputLockSystem>("scenes/global")->LockTargets();
    game.Perform(Wait(2 * Minute));
    const auto faults = rules.Judge(Wait(0));
    ASSERT_EQ(faults.size(), 1u);
    EXPECT_TRUE(faults[0].Text.starts_with("nothing can be touched")) << faults[0].Text;
}

TEST_F(TirelessPlayerTest, ItSeesABoardThatNeverRests)
{
    PlayedGame game(Saves.Path, Noon, 1);
    GameRules rules(game, {});
    game.Perform(Wait(Minute / 6));
    PlayedGame::Find<Match3::BaseLoadingSequenceM3>("scenes/home")->LoadCurrentMatch3Level();
    game.Perform(Wait(Minute / 6));
    EXPECT_TRUE(rules.Judge(Wait(0)).empty());
    const auto cell = PlayedGame::Find<Match3::GridSystem>("scenes/match3")->GetCells().front();
    // Held like the lock above, so that this one cell stays busy.
    const auto process = cell->Processes.Lock(std::make_shared<Match3::CellProcessType>());
    game.Perform(Wait(2 * Minute));
    const auto faults = rules.Judge(Wait(0));
    ASSERT_EQ(faults.size(), 1u);
    EXPECT_EQ(faults[0].Text, "the board does not come to rest");
    // Locals are destroyed last to first, so without this call the cell and its process would go
    // before the game ends.
    game.End();
}

TEST_F(TirelessPlayerTest, AnAlbumHasPicturesOfWhateverIsNewAndRemembersTheRest)
{
    const TemporaryFolder folder;
    PlayedGame game(Saves.Path, Noon, 1);
    game.Perform(Wait(Minute / 6));
    Album album(folder.Path);
    album.Look(game);
    EXPECT_TRUE(album.ChooseStep());
    // Looking and choosing take turns: each step leads to something not yet seen, and the loop
    // ends when the album has no more to ask for.
    while (const auto step = album.ChooseStep()) {
        game.Perform(*step);
        album.Look(game);
    }
    EXPECT_TRUE(std::filesystem::exists(folder.Path / "0001-upright.png"));
    EXPECT_TRUE(std::filesystem::exists(folder.Path / "0001-wide.png"));

    // A new album knows only what the folder holds, so what has been seen must be kept there.
    Album sameAlbum(folder.Path);
    sameAlbum.Look(game);
    EXPECT_FALSE(sameAlbum.ChooseStep());
}

TEST_F(TirelessPlayerTest, ItSeesCoinsThatComeFromNowhere)
{
    PlayedGame game(Saves.Path, Noon, 1);
    GameRules rules(game, {});
    game.Perform(Wait(Minute / 6));
    for (const auto& item : PlayedGame::Find<Core::CountedItemInstanceContainer>("scenes/global")->GetInstances())
        if (item->GetItem().GetId() == "Soft")
            item->TryReceive(500);
    game.Perform(Wait(1));
    const auto faults = rules.Judge(Wait(0));
    ASSERT_EQ(faults.size(), 1u);
    EXPECT_EQ(faults[0].Text, "nobody has paid or received this: Soft 500");
}

}
