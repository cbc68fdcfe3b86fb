#pragma once

#include "core/app/di/IInjectable.h"
#include "match3/levels/requirements/RequirementHelper.h"

#include <vector>

namespace Morvane::Core {
class Instantiator;
}

namespace Morvane::Match3 {

/// Several helpers as one: a cell is a target when it is one for any of them.
class CompositeRequirementHelper final : public RequirementHelper, public Core::IInjectable {
public:
    /// Makes the parts; `Initialize` passes the goal on to them.
    void Create(const std::vector<Engine::Ref<Engine::SceneObject>>& templates);
    void Initialize(const Requirement& requirement) override;

    bool IsCellToImpact(const CellComponent& cell, const ImpactType* impactType) const override;
    void FindCellsToImpact(const ImpactType* impactType, Cells& cells) const override;
    std::shared_ptr<TargetCellInfo> CreateTargetCellInfo(CellComponent& cell) const override;
    float GetCellModifyingRatio(const CellComponent& cell) const override;

    void SetRequirementWeight(float weight) override;
    void RegisterWeightCriterion() override;
    void UnregisterWeightCriterion() override;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;

    std::vector<Engine::Ref<RequirementHelper>> _helpers;
    Engine::Ref<Core::Instantiator> _instantiator;
};

}
