/*
 * Judges changes of a move count whose end loses the level, and hands out the counter that makes
 * rewards of unused moves.
 */
#include "match3/levels/requirements/MovesRequirementInstance.h"

#include "engine/TypeBuilder.h"
#include "match3/levels/requirements/MovesRequirementBonusCounter.h"

namespace Morvane::Match3 {

REGISTER_TYPE(MovesRequirementInstance);

MovesRequirementInstance::MovesRequirementInstance(MovesLimitationBase& requirement)
    : MovesLimitationInstance(requirement)
{
}

// The bonus counter's type is complete here, as its deletion requires.
MovesRequirementInstance::~MovesRequirementInstance() = default;

Requirement::ModificationType MovesRequirementInstance::CalculateModificationType(int diff) const
{
    // The end of the moves goes before the sign of the change, so a refill is reported only while
    // the limit is not reached. A diff of 0 counts as a refill too.
    if (IsReachingOrReached())
        return Requirement::ModificationType::LevelFailed;
    return diff < 1 ? Requirement::ModificationType::Refilled : Requirement::ModificationType::Changed;
}

IBonusCounter& MovesRequirementInstance::GetBonusCounter()
{
    // Later calls get the same counter, with whatever has been consumed from it.
    if (!_bonusCounter)
        _bonusCounter = std::make_unique<MovesRequirementBonusCounter>(*this);
    return *_bonusCounter;
}

}
