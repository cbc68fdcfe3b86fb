/*
 * Merges the answers of a list of helpers: one match makes a cell a target, ratios multiply, and
 * found cells go into one shared list. `Create` fills the list and has to come before
 * `Initialize`, which reaches only the helpers that exist by then. `CompositeTarget` does the same
 * for targets and listens to one part per helper.
 */
#include "match3/levels/requirements/CompositeRequirementHelper.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "engine/TypeBuilder.h"
#include "match3/board/cell/CellComponent.h"

#include <algorithm>

namespace Morvane::Match3 {

REGISTER_TYPE(CompositeRequirementHelper);

namespace {

    /// Changes as soon as one of its parts does.
    class CompositeTarget final : public TargetCellInfo {
    public:
        using TargetCellInfo::TargetCellInfo;

        void Add(std::shared_ptr<TargetCellInfo> part)
        {
            // Subscribes before the move below, which leaves `part` empty.
            part->RequiredElementChanged.Add(this, &CompositeTarget::HandleRequiredElementChanged);
            _parts.push_back(std::move(part));
        }

    private:
        std::vector<std::shared_ptr<TargetCellInfo>> _parts;
    };

}

void CompositeRequirementHelper::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_instantiator);
}

void CompositeRequirementHelper::Create(const std::vector<Engine::Ref<Engine::SceneObject>>& templates)
{
    _helpers.clear();
    // Each template must carry a `RequirementHelper`, since later calls use the result unchecked.
    for (const auto& each : templates)
        _helpers.push_back(_instantiator->Instantiate(*each, &GetObject()).Get<RequirementHelper>());
}

void CompositeRequirementHelper::Initialize(const Requirement& requirement)
{
    for (const auto& helper : _helpers)
        helper->Initialize(requirement);
}

bool CompositeRequirementHelper::IsCellToImpact(const CellComponent& cell, const ImpactType* impactType) const
{
    return std::ranges::any_of(_helpers, [&](const auto& helper) { return helper->IsCellToImpact(cell, impactType); });
}

void CompositeRequirementHelper::FindCellsToImpact(const ImpactType* impactType, Cells& cells) const
{
    for (const auto& helper : _helpers) {
        // Earlier helpers go first when room is short: if the first one fills the list, the others
        // aren't asked.
        if (cells.IsFilled())
            return;
        helper->FindCellsToImpact(impactType, cells);
    }
}

std::shared_ptr<TargetCellInfo> CompositeRequirementHelper::CreateTargetCellInfo(CellComponent& cell) const
{
    auto target = std::make_shared<CompositeTarget>(cell);
    // Every helper adds a part, even one for which the cell is no target at the moment.
    for (const auto& helper : _helpers)
        target->Add(helper->CreateTargetCellInfo(cell));
    return target;
}

float CompositeRequirementHelper::GetCellModifyingRatio(const CellComponent& cell) const
{
    // Without helpers the ratio stays 1; factors of 0.9 and 0.95 give 0.855.
    float ratio = 1;
    for (const auto& helper : _helpers)
        ratio *= helper->GetCellModifyingRatio(cell);
    return ratio;
}

void CompositeRequirementHelper::SetRequirementWeight(float weight)
{
    // Each helper gets the full weight, not a share of it.
    RequirementHelper::SetRequirementWeight(weight);
    for (const auto& helper : _helpers)
        helper->SetRequirementWeight(weight);
}

void CompositeRequirementHelper::RegisterWeightCriterion()
{
    for (const auto& helper : _helpers)
        helper->RegisterWeightCriterion();
}

void CompositeRequirementHelper::UnregisterWeightCriterion()
{
    for (const auto& helper : _helpers)
        helper->UnregisterWeightCriterion();
}

}
