/*
 * Plays a small story of two episodes and checks quest states, coins, rewards and saves after each
 * step. A test builds a StorySession on a folder, calls Start before anything else, and then
 * drives the story by starting quests, raising events or ending the activity. The tests about
 * saving close the first session and open another on the same folder or on a copy of it, so what
 * the second one knows can only have come from the files.
 */
#include "game/progression/StorySession.h"
#include "support/TemporaryFolder.h"

#include <gmock/gmock.h>

namespace Morvane::Game {

using enum Quest::QuestState;

class ProgressionTest : public testing::Test {
protected:
    // GoogleTest builds a new fixture for each test, and the folder outlives the sessions in a
    // test's inner scopes.
    TemporaryFolder Folder;
};

TEST_F(ProgressionTest, AnEpisodeLastsUntilItsQuestsAreDone)
{
    StorySession game(Folder.Path);
    game.Start();
    EXPECT_EQ(game.Progression->GetCurrentEpisodeData()->GetName(), "arrival");
    EXPECT_EQ(game.GetQuest("wash")->GetState(), Available);
    EXPECT_EQ(game.GetQuest("nap")->GetState(), NotActive);

    game.StartQuest("walk");
    EXPECT_EQ(game.GetQuest("walk")->GetState(), Available) << "it is being played";
    game.FinishActivity();
    EXPECT_EQ(game.GetQuest("walk")->GetState(), Completed);
    EXPECT_EQ(game.Progression->GetCurrentEpisodeData()->GetName(), "arrival");

    game.StartQuest("wash");
    game.FinishActivity();
    // The walk was only Completed while its episode ran. Ending the wash, the last quest of the
    // episode, turns it to Finished and opens the nap.
    EXPECT_EQ(game.GetQuest("walk")->GetState(), Finished);
    EXPECT_EQ(game.Progression->GetCurrentEpisodeData()->GetName(), "evening");
    EXPECT_EQ(game.GetQuest("nap")->GetState(), Available);
    EXPECT_TRUE(game.Execution->GetExecution()) << "the next episode is being played";
}

TEST_F(ProgressionTest, AQuestStartedBetweenTwoEpisodesIsPlayedInTheNext)
{
    StorySession game(Folder.Path);
    game.Start();
    game.Execution->GetExecution()->SetState("End");
    bool isHeld = true;
    game.Select("nap");
    // The first episode's machine is already in "End" and no frame has run since, so nobody can
    // take the event yet. The token's lambda shows when the wait is over, which must come with the
    // frames of Run.
    game.Execution->SendWhenHeard("StartQuest", Core::Token([&] { isHeld = false; }));
    EXPECT_TRUE(isHeld);
    game.Run();
    EXPECT_FALSE(isHeld);
    game.FinishActivity();
    EXPECT_EQ(game.GetQuest("nap")->GetState(), Completed);
}

TEST_F(ProgressionTest, AQuestIsPaidWhenItIsDoneAndOnlyOnce)
{
    StorySession game(Folder.Path);
    game.Start();
    EXPECT_EQ(game.Possible->GetAmount(), 2);
    // Starting costs nothing yet. The price of 100 is taken from the 150 coins when
    // "quest-fulfilled" is raised, and the end of the activity must not take it again.
    game.StartQuest("wash");
    EXPECT_EQ(game.Items.GetInstance(game.Coins)->GetCount(), 150);
    game.Raise("quest-fulfilled");
    EXPECT_EQ(game.Items.GetInstance(game.Coins)->GetCount(), 50);
    game.FinishActivity();
    EXPECT_EQ(game.Items.GetInstance(game.Coins)->GetCount(), 50);
    EXPECT_EQ(game.GetShownCount(*game.Coins), 50);
    EXPECT_EQ(game.Possible->GetAmount(), 1);

    game.StartQuest("wash");
    game.FinishActivity();
    EXPECT_EQ(game.Items.GetInstance(game.Coins)->GetCount(), 50);
}

TEST_F(ProgressionTest, TheStoryGoesOnWhereItWasSaved)
{
    {
        StorySession game(Folder.Path);
        game.Start();
        game.Raise("episode-completed");
        EXPECT_EQ(game.Progression->GetCurrentEpisodeData()->GetName(), "evening");
        game.GetQuest("wash")->SetState(Finished);
        game.Manager->Save();
    }
    StorySession game(Folder.Path);
    game.Start();
    EXPECT_EQ(game.Progression->GetCurrentEpisodeData()->GetName(), "evening");
    EXPECT_EQ(game.GetQuest("wash")->GetState(), Finished);
    EXPECT_EQ(game.GetQuest("nap")->GetState(), Available);
}

TEST_F(ProgressionTest, APowerCutTakesNoQuestThatIsDone)
{
    const TemporaryFolder left;
    {
        StorySession game(Folder.Path);
        game.Start();
        game.StartQuest("wash");
        game.Raise("quest-fulfilled"); // the pet still has something to say
        EXPECT_TRUE(game.WaitUntilSaved("global.json", "\"count\": 50"));
        // Copied while the session is still open and without a call to Save, so the copy holds
        // only what the game had written by itself.
        std::filesystem::copy(Folder.Path, left.Path, std::filesystem::copy_options::recursive);
    }
    StorySession game(left.Path);
    game.Start();
    EXPECT_NE(game.GetQuest("wash")->GetState(), Available);
    EXPECT_EQ(game.Items.GetInstance(game.Coins)->GetCount(), 50);
}

TEST_F(ProgressionTest, WhoLeavesInTheMiddleOfAQuestFindsThePetAsItWas)
{
    // Both rounds share one folder, so the unfulfilled one goes first: it leaves the wash unpaid
    // and the pet without fleas for the second.
    for (const bool isFulfilled : { false, true }) {
        {
            StorySession game(Folder.Path);
            game.Start();
            game.StartQuest("wash");
            game.GetPet().Add(game.Fleas);
            if (isFulfilled)
                game.Raise("quest-fulfilled");
            game.Manager->Save();
        }
        StorySession game(Folder.Path);
        game.Start();
        EXPECT_EQ(game.GetPet().GetModifiers().size(), isFulfilled ? 1u : 0u);
    }
}

TEST_F(ProgressionTest, RewardsAreDueForEachStepOfTheGroupThatIsPassed)
{
    StorySession game(Folder.Path);
    game.Start();
    const auto getNames = [&](std::initializer_list<const char*> quests) {
        std::vector<Engine::Ref<Quest>> completed;
        for (const auto* name : quests)
            completed.push_back(game.GetQuest(name));
        std::string names;
        for (const auto& reward : game.Quests->GetRewardsFor(completed))
            names += reward->GetName() + " ";
        return names;
    };
    // Wash, walk and nap weigh the same, so one of them makes 1/3, which passes the step at 0.33.
    // With the wash finished, the walk only reaches 2/3 and passes nothing, while walk and nap
    // together reach 1.
    EXPECT_EQ(getNames({ "wash" }), "early ");
    EXPECT_EQ(getNames({ "chat" }), "") << "it has no weight, so the gift is still to come";
    EXPECT_EQ(getNames({ "wash", "chat", "walk", "nap" }), "early late ");
    game.GetQuest("wash")->SetState(Finished);
    EXPECT_EQ(getNames({ "walk" }), "");
    EXPECT_EQ(getNames({ "walk", "nap" }), "late ");
    // This is the distance between the steps, 1 - 0.33 = 0.67. Two thirds would be too far off for
    // this comparison.
    EXPECT_FLOAT_EQ(game.Quests->GetProgressData().NextPercentProgress, 0.67f);
}

}
