/*
 * Reuses the general requirements system for limitations by handing its base the getter
 * Level::GetLimitations, and offers the instances that the base keeps under a name of their own.
 */
#pragma once

#include "match3/levels/requirements/LevelRequirementsSystem.h"

namespace Morvane::Match3 {

/// Keeps what bounds the level: its moves.
class LimitationsSystem final : public LevelRequirementsSystem {
public:
    using Limitations = Instances;

    LimitationsSystem()
        : LevelRequirementsSystem(&Level::GetLimitations)
    {
    }

    const Limitations& GetLimitations() const { return GetInstances(); }
};

}
