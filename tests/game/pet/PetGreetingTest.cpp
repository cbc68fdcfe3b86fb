/*
 * Checks what the pet thinks when the player returns after some days. The clock is moved by
 * PassDays, and GetThought reads the phrase at home, but only while its animator says that it is
 * visible, since the label may keep an old text.
 */
#include "engine/animation/Animator.h"
#include "engine/graphics/TextLabel.h"
#include "support/GameTest.h"

namespace Morvane::Game {

class PetGreetingTest : public GameTest {
protected:
    PetGreetingTest()
    {
        Run(Seconds(3));
        CloseWishes();
    }

    static void PassDays(double days)
    {
        Engine::Clock::SetUtcNow(Engine::Clock::GetUtcNow() + Engine::TimeSpan::FromDays(days));
    }
    /// What the pet thinks when the player comes back then; empty for nothing.
    std::string ComeBack(double daysLater)
    {
        PassDays(daysLater);
        GoHome();
        return GetThought();
    }
    std::string GetThought()
    {
        CloseWishes();
        Run(Seconds(2));
        auto& phrase = GetObject("Main/Needs/Greeting/Phrase");
        // Twelve characters are enough to tell the thoughts apart; substr gives a shorter text
        // whole.
        return phrase.Get<Engine::Animator>()->GetBool("IsVisible")
            ? phrase.FindChild("Text")->Get<Engine::TextLabel>()->GetText().substr(0, 12)
            : "";
    }
};

TEST_F(PetGreetingTest, ThePetHasAThoughtForEachDayAndMoreAfterSeveral)
{
    const struct {
        double DaysLater;
        const char* Thought;
    } visits[] { { 0, "" }, { 1, "I have put y" }, { 0, "" }, { 1, "I had a full" }, { 3, "Oh, it is yo" },
        { 2, "I sat at the" }, { 9, "There you ar" } };
    // The visits build on each other, as the clock is never set back: the last one takes place 16
    // days after the start. A visit on the same day brings no thought.
    for (const auto& visit : visits)
        EXPECT_EQ(ComeBack(visit.DaysLater), visit.Thought);
}

TEST_F(PetGreetingTest, AlsoWhenTheWindowStoodOpenThroughTheNight)
{
    PassDays(1);
    EXPECT_EQ(GetThought(), "");
    // The new day alone changes nothing; the thought comes when the window gets the focus again.
    World->FocusApplication(true);
    EXPECT_EQ(GetThought(), "I have put y");
}

}
