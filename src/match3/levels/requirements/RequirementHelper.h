#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/util/FixedSizeContainer.h"
#include "engine/Ref.h"
#include "match3/levels/requirements/TargetCellInfo.h"

#include <memory>

namespace Morvane::Match3 {

class CellComponent;
class ImpactType;
class Requirement;

/// Knows which cells to hit to bring a goal on: for missiles, for hints, and for the board's zones.
class RequirementHelper : public Core::BaseBehaviour {
public:
    using Cells = Core::FixedSizeContainer<Engine::Ref<CellComponent>>;
    using Targets = Core::FixedSizeContainer<std::shared_ptr<TargetCellInfo>>;

    /// Called once, with the goal that has made it.
    virtual void Initialize(const Requirement& requirement) = 0;

    /// Without a kind of impact, any will do.
    virtual bool IsCellToImpact(const CellComponent& cell, const ImpactType* impactType) const = 0;
    /// Adds cells of the current zone until the container is full.
    virtual void FindCellsToImpact(const ImpactType* impactType, Cells& cells) const = 0;
    /// The same cells, for whoever has to know when one is no target any more.
    void FindTargets(const ImpactType* impactType, Targets& targets) const;
    virtual std::shared_ptr<TargetCellInfo> CreateTargetCellInfo(CellComponent& cell) const = 0;

    /// How much a chip in the cell is worth to a move, where 1 is the full value.
    virtual float GetCellModifyingRatio(const CellComponent& /*cell*/) const { return 1; }

    /// What all hits that the goal needs are worth together, among the board's other impacts. It counts while the
    /// helper is registered; kinds that can't judge impacts take no part.
    virtual void SetRequirementWeight(float weight) { _requirementWeight = weight; }
    float GetRequirementWeight() const { return _requirementWeight; }
    virtual void RegisterWeightCriterion() { }
    virtual void UnregisterWeightCriterion() { }

private:
    float _requirementWeight = 0;
};

}
