/*
 * Listens to the impacts of the chip on the same object and asks the haptic system for one
 * configured effect when an impact's type is in the configured set.
 */
#include "match3/blocks/HapticImpactController.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/impact/IHapticSystem.h"
#include "match3/board/impact/ImpactType.h"

namespace Morvane::Match3 {

REGISTER_TYPE(HapticImpactController);

void HapticImpactController::Describe(Engine::TypeBuilder<HapticImpactController>& type)
{
    type.Field("triggerImpactTypes", &HapticImpactController::_triggerImpactTypes)
        .Field("chipActivatedHapticType", &HapticImpactController::_chipActivatedHapticType);
}

void HapticImpactController::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_hapticSystem);
}

void HapticImpactController::OnEnabled()
{
    // Subscribed anew at each enabling; WhileEnabled stands in for a removal in OnDisabled.
    GetObject().Get<ChipComponent>()->Impacts.Impacting.Add(WhileEnabled(this), &HapticImpactController::OnImpacting);
}

void HapticImpactController::OnImpacting(ChipComponent&, const ImpactTypeRef& type)
{
    // With an empty set no impact gets through.
    if (_triggerImpactTypes.Contains(*type))
        _hapticSystem->CallHaptic(_chipActivatedHapticType);
}

}
