/*
 * Binds the fields common to daily task data to their names for the type system; derived types
 * that describe fields of their own take these over with Base.
 */
#include "game/progression/daily/BaseDailyTaskData.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Game {

void BaseDailyTaskData::Describe(Engine::TypeBuilder<BaseDailyTaskData>& type)
{
    type.Field("_taskName", &BaseDailyTaskData::_taskName)
        .Field("_taskDescription", &BaseDailyTaskData::_taskDescription)
        .Field("_requiredCount", &BaseDailyTaskData::_requiredCount)
        .Field("_displayProgressDuration", &BaseDailyTaskData::_displayProgressDuration)
        .Field("_reward", &BaseDailyTaskData::_reward);
}

}
