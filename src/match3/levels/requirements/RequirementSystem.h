/*
 * Reuses the general requirements system for goals by handing its base the getter Level::GetGoals,
 * and answers the IGoalsSystem interface with the instances that the base keeps.
 */
#pragma once

#include "match3/levels/requirements/IGoalsSystem.h"
#include "match3/levels/requirements/LevelRequirementsSystem.h"

namespace Morvane::Match3 {

/// Keeps the goals of the level.
class RequirementSystem final : public LevelRequirementsSystem, public IGoalsSystem {
public:
    RequirementSystem()
        : LevelRequirementsSystem(&Level::GetGoals)
    {
    }

    const Goals& GetGoals() const override { return GetInstances(); }
};

}
