/*
 * Checks two steps of starting a level: the notifier that reports the first move, and the scene
 * action that lets the player play. The first test raises move events on a bare board. The second
 * places a small state machine in the scene and watches a controls mode and an object go on and
 * off together.
 */
#include "match3/board/start/LevelStartNotifier.h"

#include "core/app/controls/GameControlsContext.h"
#include "core/app/controls/GameControlsMode.h"
#include "core/presentation/FSMLifetimeHandler.h"
#include "engine/content/ContentParser.h"
#include "engine/content/TreeReader.h"
#include "match3/board/moving/MovesSystem.h"
#include "match3/board/start/IGridAnimator.h"
#include "support/Board.h"
#include "support/SceneTest.h"

#include <gtest/gtest.h>

namespace Morvane::Match3 {

TEST(LevelStartTest, TheFirstMoveOfAnyKindStartsTheLevel)
{
    // A fresh board for each kind of move, because a level that has started cannot show what its
    // first move does.
    for (const bool isCounted : { true, false }) {
        Board board("R G");
        const auto notifier = board.Container.Resolve<LevelStartNotifier>();
        const Counter ready(notifier->LevelReadyToBeStarted);
        const Counter started(notifier->LevelStarted);
        board.Container.Resolve<IGridAnimator>()->PlayShow();
        board.Container.Resolve<IGridAnimator>()->PlayShow();
        // Each show reports that the level is ready, so playing it twice counts twice, unlike the
        // start below.
        EXPECT_EQ(ready, 2);
        EXPECT_FALSE(notifier->IsLevelStarted());
        (isCounted ? board.Moves->MoveSucceed : board.Moves->UncountableMoveSucceed).Raise();
        // Both kinds follow the first move, so a start reported again for either of them would
        // raise the count above one.
        board.Moves->MoveSucceed.Raise();
        board.Moves->UncountableMoveSucceed.Raise();
        EXPECT_TRUE(notifier->IsLevelStarted());
        EXPECT_EQ(started, 1);
    }
}

TEST(LevelStartTest, ThePlayerMayPlayOnceTheControlIsLockedAndUntilTheLevelIsLeft)
{
    Board board("R");
    auto& store = Engine::AssetStore::Current();
    store.LoadText("controls/show", R"({ "type": "GameControl" })");
    const auto play = store.LoadText("modes/play", R"({ "type": "GameControlsMode" })");
    // This mode unlocks the control that the action waits on, and it stays in force for as long as
    // showing is held.
    const auto show = std::make_shared<Core::GameControlsMode>();
    SetField(*show, "_controls",
        Core::GameControlsMap {
            { store.Load<Core::GameControl>("controls/show"), Core::GameControl::State::Unlocked } });
    auto showing = board.Controls->EnableMode(show);

    auto start = Engine::TreeReader("test").Read(Engine::ContentParser::Parse(R"({ "name": "Start", "components": [
        { "type": "Fsm", "states": [ { "name": "Play", "steps": [ { "type": "EnableMatch3ModeAction",
            "ActivationControl": "controls/show", "ModeToActivate": "modes/play",
            "ObjectsToActivate": [ "@Start/Input" ], "Delay": 0.1 } ] } ] },
        { "type": "FSMLifetimeHandler" } ], "children": [ { "name": "Input", "active": false } ] })"));
    // The object is placed while inactive and gets its dependencies from Prepare. Activated
    // sooner, its states could run without them.
    start->SetActive(false);
    auto& placed = Engine::SceneObject::Place(std::move(start));
    board.Instantiator.Prepare(placed);
    placed.SetActive(true);
    const auto isPlaying = [&] {
        const bool isOn = board.Controls->IsModeEnabled(store.Load<Core::GameControlsMode>("modes/play"));
        // Checked at each call, so the input object can never be on without the mode, or the other
        // way round.
        EXPECT_EQ(placed.FindChild("Input")->IsActive(), isOn);
        return isOn;
    };
    // Half a second is well over the delay of 0.1, so it is the unlocked control that holds the
    // action back.
    board.Run(30);
    EXPECT_FALSE(isPlaying());
    showing.Release();
    // Three frames are 0.05 seconds, still within the delay; ten more bring it to about 0.22, past
    // its end.
    board.Run(3);
    EXPECT_FALSE(isPlaying());
    board.Run(10);
    EXPECT_TRUE(isPlaying());
    // Disposing of the handler stands for leaving the level, and the mode must end with it.
    dynamic_cast<Core::IDisposable&>(*placed.Get<Core::FSMLifetimeHandler>()).Dispose();
    EXPECT_FALSE(board.Controls->IsModeEnabled(store.Load<Core::GameControlsMode>("modes/play")));
}

}
