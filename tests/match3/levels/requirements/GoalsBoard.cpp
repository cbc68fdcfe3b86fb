/*
 * Sets up the goals and limitations of a drawn board and puts them into play. Start turns the
 * counts gathered beforehand into a level, offers that level through a provider, builds the
 * systems that read it and fills the board last. Goals and limitations are looked up in the
 * container, so they can be asked for once Start has run.
 */
#include "GoalsBoard.h"

#include "match3/board/impact/Impact.h"
#include "match3/board/impact/ImpactSystem.h"
#include "match3/levels/ICurrentLevelInfoProvider.h"
#include "match3/levels/Level.h"
#include "match3/levels/requirements/ChipTagToGameObjectFactory.h"
#include "match3/levels/requirements/GoalChipImpactController.h"
#include "match3/levels/requirements/GoalDemand.h"
#include "match3/levels/requirements/LimitationsSystem.h"
#include "match3/levels/requirements/RequirementSystem.h"

namespace Morvane::Match3 {

namespace {

    class OneLevel final : public Engine::Object, public ICurrentLevelInfoProvider {
    public:
        explicit OneLevel(std::shared_ptr<Level> level) { _info.Level = std::move(level); }

        // Points into this object, so the result is valid as long as the provider lives.
        Engine::Ref<const CurrentLevelInfo> GetCurrentLevelInfo() const override { return &_info; }
        const LevelReference& GetCurrentLevelReference() const override { return _reference; }

    private:
        CurrentLevelInfo _info;
        LevelReference _reference;
    };

}

void GoalsBoard::Start()
{
    const auto level = std::make_shared<Level>();
    SetField(*level, "_goals", _goals);
    SetField(*level, "_limitations", _limitations);
    // The level is made in memory and not loaded from the store, so the hook is called by hand,
    // once its fields are set.
    static_cast<Engine::Asset&>(*level).OnLoaded();
    Container.Bind<ICurrentLevelInfoProvider>(std::make_shared<OneLevel>(level));

    auto object = std::make_unique<Engine::SceneObject>("Goals");
    auto& goals = object->Add<RequirementSystem>();
    auto& limitations = object->Add<LimitationsSystem>();
    Demand = object->Add<GoalDemand>();
    Container.Bind<IGoalsSystem>(goals);
    Container.Bind(limitations);
    auto& controller = object->Add<GoalChipImpactController>();
    SetField(controller, "_priority", ImpactPriority { { "GoalChipConsuming", 60 } });
    // Handed over here, so Flights must be chosen before Start.
    SetField(controller, "_flights", Flights);
    // Kept inactive until Prepare has supplied the dependencies; the components become active
    // after that.
    object->SetActive(false);
    auto& placed = Engine::SceneObject::Place(std::move(object));
    Instantiator.Prepare(placed);
    placed.SetActive(true);
    // Comes last, so that the systems are already active when the chips are put on the board.
    Fill();
}

CountedRequirementInstance& GoalsBoard::GetLimitation()
{
    return dynamic_cast<CountedRequirementInstance&>(*Container.Resolve<LimitationsSystem>()->GetLimitations()[0]);
}

void GoalsBoard::Consume(int x, int y) { ChipAt(x, y).Impacts.ScheduleConsumption(Hit)->Perform(); }

}
