/*
 * Joins the move count whose end loses the level with the role of a bonus counter's provider.
 */
#pragma once

#include "match3/levels/requirements/IBonusCounter.h"
#include "match3/levels/requirements/MovesLimitationInstance.h"

#include <memory>

namespace Morvane::Match3 {

// This declaration is enough for the unique_ptr below only because constructor and destructor are
// defined where the full type is known.
class MovesRequirementBonusCounter;

class MovesRequirementInstance final : public MovesLimitationInstance, public IBonusCounterProvider {
public:
    explicit MovesRequirementInstance(MovesLimitationBase& requirement);
    ~MovesRequirementInstance() override;

    IBonusCounter& GetBonusCounter() override;

private:
    Requirement::ModificationType CalculateModificationType(int diff) const override;

    std::unique_ptr<MovesRequirementBonusCounter> _bonusCounter; ///< made at the first question
};

}
