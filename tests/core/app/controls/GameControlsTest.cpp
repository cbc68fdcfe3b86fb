/*
 * Checks which game controls are unlocked as modes and contexts come and go. The fixture builds a
 * tree of three controls, Tree over Branch over Leaf, and two modes that vote on it. Each change a
 * control reports is added to one string, so a test can compare what changed and in which order.
 * Modes and contexts last as long as their tokens, so tests keep these in variables and release
 * them by hand.
 */
#include "core/app/controls/GameControlsSystem.h"

#include "engine/Error.h"
#include "support/Fields.h"
#include "support/LogWatch.h"

#include <gtest/gtest.h>

namespace Morvane::Core {

using enum GameControl::State;

class GameControlsTest : public testing::Test {
protected:
    GameControlsTest() { Controls.Init(); }

    GameControlRef MakeControl(const char* name, std::vector<GameControlRef> children = {})
    {
        auto control = std::make_shared<GameControl>();
        control->SetPath(name);
        SetField(*control, "_children", std::move(children));
        // Writes "Tree+ " when a control is unlocked and "Tree- " when it is locked.
        Controls.AddGameControlStateChangeHandler(control, [this, name](GameControl::State state) {
            Changes += std::string(name) + (state == Unlocked ? "+ " : "- ");
        });
        return control;
    }
    GameControlsModeRef MakeMode(const char* name, GameControlsMap votes)
    {
        auto mode = std::make_shared<GameControlsMode>();
        mode->SetPath(name);
        SetField(*mode, "_controls", std::move(votes));
        return mode;
    }
    // Empties the record too, so each expectation sees just what happened since the last call.
    std::string TakeChanges() { return std::exchange(Changes, {}); }

    LogWatch Log;
    GameControlsSystem Controls;
    std::string Changes;

    // Members are initialised in the order they are declared: Controls must stand above these, and
    // a child above its parent. The constructor's body, and with it Init, runs after them all.
    GameControlRef Leaf = MakeControl("Leaf");
    GameControlRef Branch = MakeControl("Branch", { Leaf });
    GameControlRef Tree = MakeControl("Tree", { Branch });
    GameControlsModeRef UnlockTree = MakeMode("UnlockTree", { { Tree, Unlocked } });
    GameControlsModeRef LockBranch = MakeMode("LockBranch", { { Branch, Locked } });
};

TEST_F(GameControlsTest, OneLockOutweighsAllUnlocksWhateverTheOrder)
{
    auto lock = Controls.EnableMode(LockBranch);
    auto unlock = Controls.EnableMode(UnlockTree);
    // Tree's unlock would reach Branch and Leaf as well, but the lock on Branch holds both back.
    EXPECT_EQ(TakeChanges(), "Tree+ ");
    lock.Release();
    EXPECT_EQ(TakeChanges(), "Branch+ Leaf+ ");
    lock = Controls.EnableMode(LockBranch);
    EXPECT_EQ(TakeChanges(), "Branch- Leaf- ");
}

TEST_F(GameControlsTest, AModeLastsUntilItsLastTokenGoes)
{
    auto first = Controls.EnableMode(UnlockTree);
    auto second = Controls.EnableMode(UnlockTree);
    first.Release();
    // A second release of the same token does nothing; otherwise it would use up the count that
    // belongs to `second`.
    first.Release();
    EXPECT_TRUE(Controls.IsModeEnabled(UnlockTree));
    TakeChanges();
    // Were the old mode dropped before the new one is enabled, all three controls would be locked
    // and unlocked again.
    Controls.SwitchMode(second, UnlockTree);
    EXPECT_EQ(TakeChanges(), "") << "nothing is locked on the way";
    second.Release();
    EXPECT_EQ(TakeChanges(), "Tree- Branch- Leaf- ");
}

TEST_F(GameControlsTest, TheLatestContextDecides)
{
    auto unlock = Controls.EnableMode(UnlockTree);
    TakeChanges();
    auto middle = Controls.PushContext(std::make_shared<GameControlsContext>("Popup"));
    // The new context has no modes, and controls without a vote are locked.
    EXPECT_EQ(TakeChanges(), "Tree- Branch- Leaf- ");
    auto top = Controls.PushContext(std::make_shared<GameControlsContext>("Tutorial"));
    // Neither release shows, as both happen beneath the top context.
    middle.Release();
    unlock.Release();
    EXPECT_EQ(TakeChanges(), "");
    // Goes to the active context, whereas EnableMode of the system itself goes to the lowest one.
    const auto inTop = Controls.GetActiveContext().EnableMode(UnlockTree);
    EXPECT_EQ(TakeChanges(), "Tree+ Branch+ Leaf+ ");
    top.Release();
    EXPECT_EQ(Controls.GetControlState(Tree), Locked) << "the mode has gone from the lowest context meanwhile";
}

TEST_F(GameControlsTest, WhatASceneUnlocksBeneathAPopupStaysWhenThatGoes)
{
    auto popup = Controls.PushContext(std::make_shared<GameControlsContext>("Popup"));
    const auto unlock = Controls.EnableMode(UnlockTree);
    // The mode was enabled in the lowest context, so it has no effect while the popup's is on top.
    EXPECT_EQ(Controls.GetControlState(Tree), Locked);
    popup.Release();
    EXPECT_EQ(Controls.GetControlState(Tree), Unlocked);
}

TEST_F(GameControlsTest, AHandlerThatPushesAContextHasTheLastWord)
{
    // Declared outside the handler, so the context stays when the handler returns.
    Token popup;
    Controls.AddGameControlStateChangeHandler(Tree, [&](GameControl::State state) {
        if (state == Unlocked)
            popup = Controls.PushContext(std::make_shared<GameControlsContext>("Popup"));
    });
    // The push happens while this change is still being reported. The newer, locked state must win
    // for the controls still to be told as well.
    const auto unlock = Controls.EnableMode(UnlockTree);
    for (const auto& control : { Tree, Branch, Leaf })
        EXPECT_EQ(Controls.GetControlState(control), Locked);
}

TEST_F(GameControlsTest, AFailingHandlerDoesNotSpoilTheCount)
{
    Controls.AddGameControlStateChangeHandler(
        Tree, [](GameControl::State) { throw Engine::InvalidOperationError("broken"); });
    auto unlock = Controls.EnableMode(UnlockTree);
    EXPECT_EQ(TakeChanges(), "Tree+ Branch+ Leaf+ ");
    unlock.Release();
    EXPECT_EQ(TakeChanges(), "Tree- Branch- Leaf- ");
    // Tree changed twice, unlocked and then locked, and its broken handler was logged each time.
    EXPECT_EQ(Log.Take().size(), 2u);
}

TEST_F(GameControlsTest, AnOverrideSpeaksForItsControlsAndAllBelowThem)
{
    const auto base = MakeMode("Base", { { Tree, Unlocked }, { Leaf, Locked } });
    const auto changed = GameControlsModeOverride::Create(base, { { Branch, Unlocked } });
    const auto mode = Controls.EnableMode(changed);
    // The base locks Leaf by name, yet the override of Branch above it replaces that vote.
    EXPECT_EQ(Controls.GetControlState(Leaf), Unlocked);
    const auto locked = GameControlsModeOverride::Create(UnlockTree, { { Branch, Locked } });
    const auto stricter = Controls.EnableMode(locked);
    EXPECT_EQ(Controls.GetControlState(Tree), Unlocked);
    // The first mode is still on and unlocks Leaf, but one lock is enough.
    EXPECT_EQ(Controls.GetControlState(Leaf), Locked);
}

TEST_F(GameControlsTest, DescribesItselfToDevelopers)
{
    const auto board = MakeControl("Board");
    const auto play = Controls.EnableMode(MakeMode("Play", { { board, Unlocked } }));
    std::string text;
    Controls.DrawDebugState(text);
    // Tree, Branch and Leaf have no vote in an enabled mode, so they are not listed.
    EXPECT_EQ(text, R"(Active context: Default

Enabled modes:
Play

Controls state (not presented are locked by default in current context):
Board: Unlocked		[Play]

Contexts stack:
Default
)");
}

}
