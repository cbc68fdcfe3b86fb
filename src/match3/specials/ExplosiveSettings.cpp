/*
 * Describes the asset in which explosions keep their delay per cell, hit value, extra lock time
 * and process type; ExplosionLogic reads them through the getters when it schedules and performs.
 */
#include "match3/specials/ExplosiveSettings.h"

#include "engine/TypeBuilder.h"
#include "match3/board/cell/CellProcessType.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ExplosiveSettings);

void ExplosiveSettings::Describe(Engine::TypeBuilder<ExplosiveSettings>& type)
{
    type.Field("_perCellImpactDelay", &ExplosiveSettings::_perCellImpactDelay)
        .Field("_impactValue", &ExplosiveSettings::_impactValue)
        .Field("_additionalCellLockDuration", &ExplosiveSettings::_additionalCellLockDuration)
        .Field("_explosionCellProcessType", &ExplosiveSettings::_explosionCellProcessType);
}

}
