/*
 * Plays with the keyboard alone: Escape closes popups at home and in a level, Enter leads into a
 * level, and Escape opens the level's menu. The fixture's helpers press a key and then let a
 * second pass, so that each press has taken effect before the next one. A chip under the test's
 * control stands for movement on the board.
 */
#include "engine/input/Keyboard.h"
#include "engine/ui/Toggle.h"
#include "match3/board/stabilization/FieldStabilizationSystem.h"
#include "match3/board/stabilization/IFieldDestabilizer.h"
#include "support/GameTest.h"

namespace Morvane::Game {

/// A player who has only the keyboard.
class PopupKeysTest : public GameTest {
protected:
    void Press(Engine::Key key)
    {
        World->GetSystem<Engine::Keyboard>().Press(key);
        Run(Seconds(1));
    }
    /// How often the escape key was needed.
    int Close(Core::PopupSystem& popups)
    {
        int presses = 0;
        // The limit keeps a popup that ignores Escape from looping forever. A result of 5
        // therefore counts as not closed, and the callers expect less.
        for (; presses < 5 && popups.HasShowingPopup(); ++presses)
            Press(Engine::Key::Escape);
        return presses;
    }
};

TEST_F(PopupKeysTest, EachPopupClosesWhereverItShows)
{
    const std::vector<std::string> everywhere { "settings", "languages", "how-to-play", "exit", "bank" };
    const std::vector<std::string> atHome { "home-quests", "home-chapters", "home-story-new-friend", "home-daily-tasks",
        "way-gifts", "briefing", "home-no-coins", "no-lives", "notifications", "offer-coins" };
    const auto test = [this](const char* place, const std::vector<std::string>& names) {
        // The popup system is looked up in the scene under test, so the same names can be tried at
        // home and in a level.
        const auto popups = Find<Core::PopupSystem>(place);
        for (const auto& name : names) {
            Open(name);
            EXPECT_TRUE(popups->HasShowingPopup()) << name;
            EXPECT_LT(Close(*popups), 5) << name << " in " << place;
        }
    };
    CloseWishes();
    test("scenes/home", everywhere);
    test("scenes/home", atHome);
    OpenLevel();
    test("scenes/match3", everywhere);
}

/// A chip that falls as long as the test likes.
class FallingChip final : public Engine::Object, public Match3::IFieldDestabilizer {
public:
    bool IsStable() const override { return !_isFalling; }
    void SetFalling(bool isFalling)
    {
        // The flag changes before the listeners are told, so that whoever asks IsStable during the
        // call gets the new state.
        _isFalling = isFalling;
        isFalling ? TellDestabilized() : TellStabilized();
    }

private:
    bool _isFalling = false;
};

TEST_F(PopupKeysTest, TheLevelsMenuStaysOpenUntilTheNextMove)
{
    CloseWishes();
    OpenLevel();
    const auto& menu = *World->FindSceneByPath("scenes/match3")->GetRoots().back()->FindChild("Screen/Options");
    const auto isOpen = [&] { return menu.Get<Engine::Toggle>()->IsOn(); };
    FallingChip chip;
    Find<Match3::FieldStabilizationSystem>("scenes/match3")->AddDestabilizer(chip);
    // The menu is opened during a fall. Neither the fall already under way nor its end may close
    // it; only the next fall does.
    chip.SetFalling(true);
    Press(Engine::Key::Escape);
    EXPECT_TRUE(isOpen());
    chip.SetFalling(false);
    Run(Seconds(1));
    EXPECT_TRUE(isOpen()) << "the chips have come to rest";
    chip.SetFalling(true);
    // No frame runs in between: the menu has to close within the call that tells of the new fall.
    EXPECT_FALSE(isOpen());
}

TEST_F(PopupKeysTest, TheKeysLeadIntoALevelAndToItsMenu)
{
    Match3::SkipTutorials();
    CloseWishes();
    Press(Engine::Key::Enter);
    Press(Engine::Key::Enter);
    Run(Seconds(6));
    ASSERT_TRUE(World->FindSceneByPath("scenes/match3"));
    const auto popups = Find<Core::PopupSystem>("scenes/match3");
    // Here Escape opens the menu, and tapping the sounds must leave it open. The popup system
    // counts the menu as a showing popup, so Close can shut it, with exactly one press.
    Press(Engine::Key::Escape);
    Tap("scenes/match3", "Screen/Sounds");
    EXPECT_TRUE(popups->HasShowingPopup()) << "the menu is open";
    EXPECT_EQ(Close(*popups), 1);
}

}
