/*
 * Lets veils take chips as they are consumed. A chip generated while at least one veil is
 * registered gets this system as an impact controller, and OnImpact then offers it to the veils
 * once it is consumed. Veils join and leave through Register and Unregister, and their sorted
 * order decides who is asked.
 */
#include "match3/mechanics/layers/VeilSystem.h"

#include "core/app/di/DependencyContainer.h"
#include "core/util/ListUtils.h"
#include "engine/TypeBuilder.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/mechanics/layers/VeilComponent.h"
#include "match3/rules/generation/GenerationSystem.h"

#include <algorithm>

namespace Morvane::Match3 {

REGISTER_TYPE(VeilSystem);

void VeilSystem::Describe(Engine::TypeBuilder<VeilSystem>& type)
{
    type.Field("_impactPriority", &VeilSystem::_impactPriority)
        .Field("_chipGenerationHandlerOrder", &VeilSystem::_chipGenerationHandlerOrder);
}

void VeilSystem::InjectDependencies(Core::DependencyContainer& container) { container.Resolve(_generationSystem); }

void VeilSystem::Init()
{
    _generationSystem->AddChipGeneratedEventHandler(
        { this, &VeilSystem::OnChipGenerated }, _chipGenerationHandlerOrder);
}

void VeilSystem::Register(VeilComponent& veil)
{
    Core::ListUtils::AddSorted(_veils, veil, [](const auto& each) { return each->GetConsumePriority(); });
}

void VeilSystem::Unregister(VeilComponent& veil) { std::erase(_veils, Engine::Ref(veil)); }

void VeilSystem::OnChipGenerated(ChipComponent& chip)
{
    // A chip generated while there are no veils gets no controller here, and a veil that registers
    // later does not add one to it.
    if (!_veils.empty())
        chip.Impacts.AddController(*this);
}

IImpactController::Answer VeilSystem::OnImpact(ChipComponent& chip, const ImpactTypeRef&, Core::Hold&)
{
    if (!chip.Impacts.IsConsumed())
        return Answer::Continue;
    // Only the first match is asked. If its TryTake answers false, later veils are not tried and
    // the impact continues.
    const auto first = std::ranges::find_if(_veils, [&](const auto& veil) { return veil->IsForChip(chip); });
    return first != _veils.end() && (*first)->TryTake(chip) ? Answer::Exclusive : Answer::Continue;
}

}
