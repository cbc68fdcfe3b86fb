/*
 * Judges what a change of the move count means where using up the moves wins the level.
 */
#include "match3/levels/requirements/MovesLimitInstance.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(MovesLimitInstance);

Requirement::ModificationType MovesLimitInstance::CalculateModificationType(int) const
{
    // A last change that is still under way already counts as the win.
    return IsReachingOrReached() ? Requirement::ModificationType::LevelSucceeded
                                 : Requirement::ModificationType::Changed;
}

}
