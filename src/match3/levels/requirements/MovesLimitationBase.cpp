/*
 * Ties the settings that move limitations share to the names under which they are stored.
 */
#include "match3/levels/requirements/MovesLimitationBase.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

void MovesLimitationBase::Describe(Engine::TypeBuilder<MovesLimitationBase>& type)
{
    // The inherited _requiredCount is stored as _requiredTurns, so the key differs from the
    // member.
    type.Base<Requirement>()
        .Field("_requiredTurns", &MovesLimitationBase::_requiredCount)
        .Field("_rewardBonusPrice", &MovesLimitationBase::_rewardBonusPrice)
        .Field("_category", &MovesLimitationBase::_category);
}

}
