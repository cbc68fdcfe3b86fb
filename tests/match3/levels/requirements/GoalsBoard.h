#pragma once

#include "match3/levels/requirements/ChipRequirement.h"
#include "match3/levels/requirements/CountedRequirementInstance.h"
#include "match3/levels/requirements/IGoalsSystem.h"
#include "match3/rules/RulesBoard.h"

namespace Morvane::Match3 {

class ChipTagToGameObjectFactory;
class GoalDemand;

/// A drawn board whose level has goals and limitations. Name them first, then start it.
class GoalsBoard : public RulesBoard {
public:
    using RulesBoard::RulesBoard;

    template <class Goal>
    void AddGoal(char letter, int count)
    {
        auto goal = std::make_shared<Goal>();
        SetField(*goal, "_requiredChipTag", Colors[Letters.find(letter)]);
        _goals.Add(std::shared_ptr<CountedRequirement>(goal), count);
    }
    template <class Limitation>
    void AddLimitation(int count)
    {
        _limitations.Add(std::shared_ptr<CountedRequirement>(std::make_shared<Limitation>()), count);
    }
    void Start();

    template <class Instance = CountedRequirementInstance>
    Instance& GetGoal(size_t place = 0)
    {
        return dynamic_cast<Instance&>(*Container.Resolve<IGoalsSystem>()->GetGoals()[place]);
    }
    CountedRequirementInstance& GetLimitation();
    /// Takes all health of what is in the cell.
    void Consume(int x, int y);

    /// Made for each chip that counts; none at first.
    Engine::AssetRef<ChipTagToGameObjectFactory> Flights;
    Engine::Ref<GoalDemand> Demand;

private:
    using Counts = Core::KeyValueList<Engine::AssetRef<CountedRequirement>, int>;

    Counts _goals;
    Counts _limitations;
};

}
