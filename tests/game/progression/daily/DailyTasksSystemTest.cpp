/*
 * Checks how daily tasks are chosen, kept over restarts, counted in levels and paid. Most steps go
 * through the one system in the global scene: tasks are completed by hand, the game is reloaded
 * with a moved clock, and the list and its counters are compared. The level test makes tasks of
 * its own, so it doesn't depend on the choice of the day. The last test looks at the popup and at
 * the coins behind it.
 */
#include "game/progression/daily/DailyTasksSystem.h"

#include "core/state/DeserializationState.h"
#include "core/state/SerializationState.h"
#include "core/state/nodes/ListNode.h"
#include "engine/ui/Button.h"
#include "game/ui/daily/DailyTaskViewComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/impact/ImpactType.h"
#include "match3/levels/requirements/IGoalsSystem.h"
#include "match3/levels/requirements/RequirementInstance.h"
#include "match3/rules/generation/GenerationSystem.h"
#include "support/GameTest.h"

#include <set>

namespace Morvane::Game {

class DailyTasksSystemTest : public GameTest {
protected:
    static Core::Resolved<DailyTasksSystem> GetSystem() { return Find<DailyTasksSystem>("scenes/global"); }

    /// As if the player had done all that it asks for.
    static void Complete(BaseDailyTask& task)
    {
        // Count can't be called from outside, so the derived type makes its name accessible. The
        // pointer &Opened::Count still belongs to BaseDailyTask, which lets it be used on any task
        // without a cast.
        struct Opened : BaseDailyTask {
            using BaseDailyTask::Count;
        };
        (task.*&Opened::Count)(task.GetData()->GetRequiredCount());
    }
    // Keeps the order of the list, on which the tests rely when they look for a kept task at the
    // front.
    static std::vector<std::string> GetNames()
    {
        std::vector<std::string> names;
        for (const auto& task : GetSystem()->GetTasks())
            names.push_back(task->GetData()->GetName());
        return names;
    }
    void StartAgain(double daysLater)
    {
        Core::ProjectContext::GetInstance().GetContainer().Resolve<Core::LoadingSystem>()->ReloadGame();
        // The clock moves after the reload is asked for but before any frame runs, so the game
        // comes up on the new day. A negative number sets the clock back.
        Engine::Clock::SetUtcNow(Engine::Clock::GetUtcNow() + Engine::TimeSpan::FromDays(daysLater));
        Run(Seconds(5));
    }
};

TEST_F(DailyTasksSystemTest, EachDayBringsNewTasksAndKeepsWhatWaitsForThePlayer)
{
    const auto today = GetNames();
    EXPECT_EQ(std::set(today.begin(), today.end()).size(), 3u);
    // The second task is completed, not the first, so finding it at the front on the next day
    // shows that it was moved there.
    Complete(*GetSystem()->GetTasks()[1]);
    EXPECT_EQ(GetSystem()->GetTasksCompleteTask()->GetActualCount(), 1);

    StartAgain(0);
    EXPECT_EQ(GetNames(), today);
    EXPECT_TRUE(GetSystem()->GetTasks()[1]->IsRewardWaiting());
    EXPECT_EQ(GetSystem()->GetTasksCompleteTask()->GetActualCount(), 1);

    StartAgain(1);
    // One task whose reward still waits and three new ones make four. The counter for all tasks
    // begins at 0 again, although the kept task was completed.
    EXPECT_EQ(GetNames().size(), 4u);
    EXPECT_EQ(GetNames().front(), today[1]);
    EXPECT_TRUE(GetSystem()->ContainsRewards());
    EXPECT_EQ(GetSystem()->GetTasksCompleteTask()->GetActualCount(), 0);

    const auto tomorrow = GetNames();
    StartAgain(-3);
    EXPECT_EQ(GetNames(), tomorrow) << "the clock was set back";
}

TEST_F(DailyTasksSystemTest, ARewardForAllTasksThatAnEarlierVersionKeptIsStillThere)
{
    for (const auto& task : GetSystem()->GetTasks())
        Complete(*task);
    auto& system = dynamic_cast<Core::ISynchronizable&>(*GetSystem());
    Core::SerializationState saved;
    // The same method writes into a serialization state and reads from a deserialization state. In
    // between, a copy of the completed task for all tasks is added to the list of the daily ones.
    system.Sync(saved);
    auto& tree = saved.GetRoot();
    tree.GetList("DailyTasks").AddNode(tree.GetNode("DailyCompleteTask").Clone());
    Core::DeserializationState state(tree);
    system.Sync(state);

    StartAgain(1);
    // The three completed tasks still wait for their rewards and come first, so the copy stands at
    // index 3. If it was dropped and the list is too short, at() throws.
    const auto& kept = GetSystem()->GetTasks().at(3);
    EXPECT_EQ(kept->GetData(), GetSystem()->GetTasksCompleteTask()->GetData());
    EXPECT_TRUE(kept->IsRewardWaiting());
}

TEST_F(DailyTasksSystemTest, AWonLevelCountsForWhatWasDoneInIt)
{
    auto& store = Engine::AssetStore::Current();
    std::vector<DailyTasksSystem::Task> tasks;
    for (const std::string name : { "yarn", "ducks", "bombs", "line-breakers", "levels" }) {
        const auto data = store.Load<BaseDailyTaskData>("progression/daily/tasks/" + name);
        tasks.push_back(data->CreateTask(*Find<Core::Instantiator>("scenes/global")));
        tasks.back()->SetData(data);
    }
    OpenLevel();
    const auto generation = Find<Match3::GenerationSystem>("scenes/match3");
    const auto make = [&](const char* chip) -> Match3::ChipComponent& {
        return generation->InstantiateChip(
            *store.Load<Engine::Template>(chip)->GetRoot().Get<Match3::ChipComponent>(), {});
    };
    // The red chip has to be matched to count, while the bomb and the line breaker count by being
    // made.
    make("match3/chips/red").Impacts.ConsumeSeparately(store.Load<Match3::ImpactType>("match3/impacts/Match"));
    make("match3/chips/bomb");
    make("match3/chips/line-breaker-vertical");
    const auto count = [&] {
        std::string text;
        for (const auto& task : tasks)
            text += std::to_string(task->GetActualCount());
        return text;
    };
    EXPECT_EQ(count(), "00000") << "the level may still be lost";
    // Reaching all goals wins the level, and only then are the counts handed to the tasks.
    for (const auto& goal : Find<Match3::IGoalsSystem>("scenes/match3")->GetGoals())
        goal->SetReached();
    Run(Seconds(0.1f));
    // One digit for each task in the order of the names above: yarn 1, ducks 0, bombs 1, line
    // breakers 1, levels 1. No duck was touched, so its task must stay at 0.
    EXPECT_EQ(count(), "10111");
}

TEST_F(DailyTasksSystemTest, RewardsAreGivenOnceAndFlyToTheirCounters)
{
    Run(Seconds(3));
    CloseWishes();
    for (const auto& task : GetSystem()->GetTasks())
        Complete(*task);
    const int coins = GetItem("Coins").GetCount();
    Find<Core::PopupSystem>("scenes/home")->Show(LoadPopup("home-daily-tasks"));
    Run(Seconds(0.7f));
    // The last root of the scene holds the rows, and the first row found in it is the one
    // observed.
    const auto row =
        World->FindSceneByPath("popups/home-daily-tasks")->GetRoots().back()->GetInChildren<DailyTaskViewComponent>();
    const auto isOffered = [&] { return row->GetObject().FindChild("Take")->Get<Engine::Button>()->IsInteractable(); };
    EXPECT_FALSE(isOffered()) << "the bar is still filling";
    Run(Seconds(1.3f));
    EXPECT_TRUE(isOffered());

    // One reward is claimed alone and the bag is tapped after it. Claiming everything once more
    // must then leave the coins as they are.
    GetSystem()->ClaimReward(*GetSystem()->GetTasks().front());
    TapQuickly("popups/home-daily-tasks", "Panel/Content/Take/Bag");
    const int given = GetItem("Coins").GetCount();
    EXPECT_GE(given, coins + 40);
    // The real count rises at once, while the shown one follows as the coins arrive. Both agree
    // after the four seconds below.
    EXPECT_LT(GetItem("Coins").GetShownCount(), given) << "they are on their way";
    GetSystem()->ClaimAllCompletedTasks();
    EXPECT_EQ(GetItem("Coins").GetCount(), given);
    EXPECT_FALSE(GetSystem()->ContainsRewards());
    Run(Seconds(4));
    EXPECT_EQ(GetItem("Coins").GetShownCount(), given);
}

}
