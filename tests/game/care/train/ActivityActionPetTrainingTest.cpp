/*
 * Teaches the pet three tricks with swipes and then feeds it the cookie. The helpers see which
 * hand is active on the screen and look up its direction in Ways. Successes and failures are read
 * from the log, which the fixture empties after the start.
 */
#include "game/care/train/TrainingUiElement.h"
#include "support/CareGameTest.h"

#include <algorithm>
#include <map>

namespace Morvane::Game {

class ActivityActionPetTrainingTest : public CareGameTest {
protected:
    ActivityActionPetTrainingTest()
    {
        GetObject("Main/Screen").SetActive(false); // the home's buttons go when a wish is fulfilled
        Play("progression/activities/training");
        Run(Seconds(1));
        Log.Take();
    }

    // Starts at the origin, so the target is also the direction, and leaves 0.6 s for the answer
    // before the next swipe.
    void Swipe(Engine::Vector2 way)
    {
        Press({ 0, 0 });
        DragTo(way, 0.1f);
        Release();
        Run(Seconds(0.6f));
    }
    static inline const std::map<std::string, Engine::Vector2> Ways { { "Up", { 0, 3 } }, { "Right", { 3, 0 } },
        { "Down", { 0, -3 } }, { "Left", { -3, 0 } } };
    bool IsShown(const std::string& hand) const
    {
        return Activity->GetObject().FindChild("Screen/" + hand)->IsActive();
    }
    /// Against the hand on the screen.
    void SwipeWrongly()
    {
        const auto shown = std::ranges::find_if(Ways, [this](const auto& way) { return IsShown(way.first); });
        // With no hand on the screen this leaves the helper before the end iterator is read; the
        // calling test goes on.
        ASSERT_NE(shown, Ways.end());
        // For the hand Up, (0, 3), the swipe goes to (0, -3).
        Swipe(shown->second * -1);
    }
    /// As the hands on the screen show it.
    void TeachAll()
    {
        // Ends when the tricks leave the screen, after twenty rounds at the latest. Each hand is
        // checked just before its swipe, so one that appears after a swipe may be answered in the
        // same round.
        for (int i = 0; i < 20 && GetTricks().IsActive(); ++i) {
            for (const auto& [hand, way] : Ways)
                if (IsShown(hand))
                    Swipe(way);
            Run(Seconds(0.3f));
        }
    }
    Engine::SceneObject& GetTricks() const { return *Activity->GetObject().FindChild("Screen/Tricks"); }
    Engine::Transform& GetCookie() const { return Activity->GetObject().FindChild("Cookie")->GetTransform(); }
    // Takes the entries out of the log, so each call counts only what has come since the last one;
    // two texts cannot be counted from the same stretch.
    int Count(const std::string& text)
    {
        const auto logged = Log.Take();
        return int(std::ranges::count(logged, text));
    }
};

TEST_F(ActivityActionPetTrainingTest, ThreeTricksAndACookie)
{
    const auto tricks = GetTricks().GetAllInChildren<TrainingUiElement>();
    ASSERT_EQ(tricks.size(), 3u);
    EXPECT_TRUE(tricks[0]->IsSelected());
    EXPECT_FALSE(tricks[1]->IsSelected());
    TeachAll();
    EXPECT_FALSE(GetTricks().IsActive());
    EXPECT_EQ(Count("Training.ElementSuccess"), 3);
    Run(Seconds(3));
    EXPECT_TRUE(IsIn("Train")) << "it waits for its cookie";

    const auto home = GetCookie().GetPosition();
    Press(home.Flat());
    DragTo(home.Flat() + Engine::Vector2 { 1, 2 }, 0.3f);
    Run(Seconds(1));
    EXPECT_NEAR(GetCookie().GetPosition().X, home.X + 1, 0.3f) << "as long as the player holds it";
    Release();
    Run(Seconds(1.2f));
    EXPECT_NEAR((GetCookie().GetPosition() - home).Length(), 0, 0.01f);

    Press(home.Flat());
    // The cookie must vanish here while the finger is still down, so the release comes after the
    // check.
    DragTo({ 0.1f, -0.7f }, 0.5f);
    EXPECT_FALSE(GetCookie().GetObject().IsActive()) << "eaten out of the hand";
    Release();
    Run(Seconds(5));
    EXPECT_TRUE(IsIn("End"));
}

TEST_F(ActivityActionPetTrainingTest, OnlyTheShownWayIsRight)
{
    Swipe({ 0.1f, 0 });
    EXPECT_EQ(Count("Training.ElementStepFailed"), 0) << "that was a tap";
    SwipeWrongly();
    EXPECT_EQ(Count("Training.ElementStepFailed"), 1);
    TeachAll();
    EXPECT_FALSE(GetTricks().IsActive()) << "each trick can be begun anew";
}

TEST_F(ActivityActionPetTrainingTest, AfterItIsBrokenOffSwipesMeanNothing)
{
    // The log is not emptied after this, so breaking off must leave no entry either.
    BreakOff();
    Swipe({ 0, 3 });
    EXPECT_TRUE(Log.Take().empty());
}

}
