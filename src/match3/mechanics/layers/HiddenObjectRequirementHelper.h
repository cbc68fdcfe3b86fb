/*
 * Adds the provider of hidden objects to the underlay helper. Both overrides build on the base's
 * versions and don't replace them.
 */
#pragma once

#include "match3/mechanics/layers/UnderlayRequirementHelper.h"

namespace Morvane::Match3 {

class HiddenObjectProvider;

/// Aims at chips on those underlays that hide something.
class HiddenObjectRequirementHelper final : public UnderlayRequirementHelper {
private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    bool IsReachable(const CellComponent& cell, const ImpactType* impactType) const override;

    Engine::Ref<HiddenObjectProvider> _hiddenObjects;
};

}
