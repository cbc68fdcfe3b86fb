#pragma once

#include "match3/mechanics/layers/LayerRequirementHelper.h"

namespace Morvane::Match3 {

/// Aims at overlays. Only a veil can be in the way.
class OverlayRequirementHelper final : public LayerRequirementHelper {
private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    bool IsReachable(const CellComponent&, const ImpactType*) const override;
};

}
