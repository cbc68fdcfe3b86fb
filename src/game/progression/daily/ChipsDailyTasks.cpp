/*
 * Makes and counts the tasks about chips. The data classes create their tasks, and a task, given a
 * level's instantiator, creates a ChipMatchAgent and subscribes to one of its events: matched
 * chips for collecting, created bonus chips for the other. Both events end in CountChips, which
 * passes on to Count the kinds that the data asks for.
 */
#include "game/progression/daily/ChipsDailyTasks.h"

#include "core/app/di/Instantiator.h"
#include "engine/TypeBuilder.h"

#include <algorithm>

namespace Morvane::Game {

REGISTER_TYPE(CollectingChipsDailyTaskData);
REGISTER_TYPE(BonusCreationDailyTaskData);
REGISTER_TYPE(CollectingChipsDailyTask);
REGISTER_TYPE(BonusCreationDailyTask);

static constexpr auto Order = Match3::LevelSucceededEventReceivingOrder::LevelSystem;

void CollectingChipsDailyTaskData::Describe(Engine::TypeBuilder<CollectingChipsDailyTaskData>& type)
{
    type.Base<BaseDailyTaskData>()
        .Field("_chipTag", &CollectingChipsDailyTaskData::_chipTag)
        .Field("_chipGenerationHandlerOrder", &CollectingChipsDailyTaskData::_chipGenerationHandlerOrder);
}

bool CollectingChipsDailyTaskData::Asks(const Engine::AssetRef<Match3::ChipTag>& tag) const
{
    return std::ranges::find(_chipTag, tag) != _chipTag.end();
}

std::shared_ptr<BaseDailyTask> CollectingChipsDailyTaskData::CreateTask(Core::Instantiator& instantiator) const
{
    return instantiator.InstantiateObject<CollectingChipsDailyTask>();
}

void BonusCreationDailyTaskData::Describe(Engine::TypeBuilder<BonusCreationDailyTaskData>& type)
{
    type.Base<CollectingChipsDailyTaskData>().Field("_bonusChipTag", &BonusCreationDailyTaskData::_bonusChipTag);
}

std::shared_ptr<BaseDailyTask> BonusCreationDailyTaskData::CreateTask(Core::Instantiator& instantiator) const
{
    return instantiator.InstantiateObject<BonusCreationDailyTask>();
}

const CollectingChipsDailyTaskData& CollectingChipsDailyTask::GetChipsData() const
{
    // A reference cast throws std::bad_cast if the task was given data of another kind; the data
    // must be set before this is called.
    return dynamic_cast<const CollectingChipsDailyTaskData&>(*GetData());
}

void CollectingChipsDailyTask::CountChips(const ChipMatchAgent::Counts& counts)
{
    // Kinds are added one by one, and Count ignores what follows completion: with 8 of 10 done,
    // asked kinds of 3 and 4 give 11, and the 4 is dropped.
    for (const auto& [tag, count] : counts)
        if (GetChipsData().Asks(tag))
            Count(count);
}

std::shared_ptr<Engine::Object> CollectingChipsDailyTask::CreateAgent(Core::Instantiator& level)
{
    const auto agent = level.InstantiateObject<ChipMatchAgent>(GetChipsData().GetChipGenerationHandlerOrder(), Order);
    agent->ChipsMatched.Add(this, &CollectingChipsDailyTask::CountChips);
    return agent;
}

std::shared_ptr<Engine::Object> BonusCreationDailyTask::CreateAgent(Core::Instantiator& level)
{
    const auto& data = dynamic_cast<const BonusCreationDailyTaskData&>(GetChipsData());
    const auto agent =
        level.InstantiateObject<ChipMatchAgent>(data.GetChipGenerationHandlerOrder(), Order, data.GetBonusChipTag());
    // The same filter applies here, so created chips still have to be of a kind listed in
    // _chipTag.
    agent->BonusChipsCreated.Add(this, &BonusCreationDailyTask::CountChips);
    return agent;
}

}
