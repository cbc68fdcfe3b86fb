#pragma once

#include "match3/mechanics/layers/LayerRequirementHelper.h"

namespace Morvane::Match3 {

/// Aims at chips that stand on an underlay.
class UnderlayRequirementHelper : public LayerRequirementHelper {
protected:
    void InjectDependencies(Core::DependencyContainer& container) override;
    bool IsReachable(const CellComponent& cell, const ImpactType* impactType) const override;
};

}
