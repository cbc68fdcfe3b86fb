/*
 * Checks when a collected chip is counted: on landing, on being lost in flight, or at once if the
 * goal's view is hidden. Collect spawns a flight and hands it two deferred actions, one to free
 * the cell and one to complete the counter change. The flight decides how long each stays pending,
 * and the tests compare the goal's counter with the text on its label.
 */
#include "core/app/di/DependencyContainer.h"
#include "core/presentation/movement/MovementSequence.h"
#include "core/presentation/presenters/PresenterHub.h"
#include "engine/Transform.h"
#include "engine/content/ContentParser.h"
#include "engine/content/TreeReader.h"
#include "engine/graphics/TextLabel.h"
#include "match3/levels/requirements/CountedRequirementInstance.h"
#include "match3/levels/requirements/IRequirementProjectile.h"
#include "match3/presentation/hud/RequirementViewProvider.h"
#include "support/Board.h"

#include <gtest/gtest.h>

namespace Morvane::Match3 {

namespace {

    // CreateInstance returns null because the fixture builds its own instance from this
    // requirement.
    class TenBones final : public CountedRequirement {
    public:
        TenBones() { _requiredCount = 10; }
        std::shared_ptr<RequirementInstance> CreateInstance(Core::Instantiator&) override { return nullptr; }
    };

    /// A goal for ten chips, its view in the upper corner, and a board below.
    class GoalOnScreenTest : public testing::Test {
    protected:
        GoalOnScreenTest()
        {
            // The provider must be bound before the view is spawned, so that the view's components
            // can find it in the container.
            Board.Container.Bind(Provider);
            View = Spawn(R"({ "name": "Goal", "position": [5, 5], "components": [
                { "type": "RequirementProvider", "_flyObject": "@Goal" },
                { "type": "CountedRequirementInstanceCounterPresenter", "_counterText": "@Goal" },
                { "type": "TextLabel", "text": "?" } ] })");
            Core::PresenterHub::Initialize(*View, Goal);
        }

        Engine::SceneObject& Spawn(const std::string& object)
        {
            // The text is parsed, read into an object tree and instantiated through the board, so
            // spawned components get their dependencies as in a level.
            const auto description = Engine::ContentParser::Parse(object);
            const auto read = Engine::TreeReader("test").Read(description);
            return Board.Instantiator.Instantiate(*read);
        }
        std::string Shown() { return View->Get<Engine::TextLabel>()->GetText(); }

        /// A chip was collected: it flies, and the goal waits for it.
        Engine::SceneObject& Collect()
        {
            auto& flight = Spawn(R"({ "name": "Flight", "components": [
                { "type": "ConsumptionRequirementDetachViewPresenter", "_chipStateTrigger": "" },
                { "type": "MovementSequence", "_controllers": [ "@Flight:LinearMovementController" ] },
                { "type": "LinearMovementController", "_time": 0.5 } ] })");
            // Opens a change to the next value; the counter moves on only when the change is
            // complete.
            auto counting = Goal.StartCounterChange(Goal.GetCounter() + 1);
            auto impactEnd = Core::Defer([this] { IsCellFree = true; });
            flight.Get<IRequirementProjectile>()->Activate(Board.ChipAt(0, 0), impactEnd, Goal, counting);
            // The test gives up its own shares of both actions, so from here on only the flight
            // can hold them back.
            impactEnd.Release();
            counting.Release();
            return flight;
        }

        Match3::Board Board { "R G", 1 };
        Engine::SceneObject& ProviderObject = Engine::SceneObject::Create("Flights");
        RequirementViewProvider& Provider = ProviderObject.Add<RequirementViewProvider>();
        // The goal refers to this requirement, so it must be declared first and destroyed last.
        TenBones Bones;
        CountedRequirementInstance Goal { Bones };
        Engine::Ref<Engine::SceneObject> View;
        bool IsCellFree = false;
    };

}

TEST_F(GoalOnScreenTest, CountsAChipWhenItLands)
{
    EXPECT_EQ(Shown(), "10");
    Collect();
    EXPECT_TRUE(IsCellFree) << "the board goes on while the chip flies";
    // The flight takes 0.5 s: at 60 frames a second, 25 frames are about 0.42 s and 35 are about
    // 0.58 s.
    Board.Run(25);
    EXPECT_EQ(Shown(), "10") << "still flying";
    EXPECT_EQ(Goal.GetCounterChangeDiff(), 1);
    Board.Run(10);
    EXPECT_EQ(Shown(), "9");
}

TEST_F(GoalOnScreenTest, CountsAChipThatIsLostOnItsWay)
{
    Board.Instantiator.DisposeGameObject(Collect());
    EXPECT_EQ(Goal.GetCounter(), 1);
    EXPECT_EQ(Shown(), "9");
    // Running past the time of landing shows that the lost chip is not counted a second time.
    Board.Run(60);
    EXPECT_EQ(Goal.GetCounter(), 1);
}

TEST_F(GoalOnScreenTest, CountsAtOnceWhenTheGoalIsNotOnTheScreen)
{
    // With its view inactive the goal has nowhere for a chip to fly to, so the count must not
    // wait.
    View->SetActive(false);
    Collect();
    EXPECT_EQ(Goal.GetCounter(), 1);
    View->SetActive(true);
    EXPECT_EQ(Shown(), "9");
}

}
