/*
 * Takes the hits that get past the chip on its cell. CanReceive decides whether an impact gets in,
 * and Receive then decides whether it counts. One impact type passes regardless of the chip and
 * sets the health directly.
 */
#include "match3/mechanics/layers/UnderlayComponent.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/State.h"
#include "engine/TypeBuilder.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipTagsComponent.h"
#include "match3/board/impact/ImpactType.h"
#include "match3/mechanics/layers/CellLayerPresenter.h"
#include "match3/mechanics/layers/UnderlayComponentProvider.h"

namespace Morvane::Match3 {

REGISTER_TYPE(UnderlayComponent);

void UnderlayComponent::Describe(Engine::TypeBuilder<UnderlayComponent>& type)
{
    type.Base<CellLayer>()
        .Field("_passingChipTags", &UnderlayComponent::_passingChipTags)
        .Field("_forceImpactTypes", &UnderlayComponent::_forceImpactTypes)
        .Field("_initUnderlayImpact", &UnderlayComponent::_initUnderlayImpact);
}

Engine::Ref<CellLayerProvider> UnderlayComponent::FindProvider(Core::DependencyContainer& container) const
{
    return container.Resolve<UnderlayComponentProvider>();
}

void UnderlayComponent::Sync(Core::State& state)
{
    CellLayer::Sync(state);
    state.Sync("health", _health, 1);
}

bool UnderlayComponent::CanReceive(int, const ImpactTypeRef& type) const
{
    // While the underlay is still appearing, nothing but the initial impact gets in, even on an
    // empty cell.
    return type == _initUnderlayImpact || (!GetPresenter()->IsAppearing() && IsOpen());
}

bool UnderlayComponent::IsOpen() const
{
    const auto chip = GetCell()->GetChip();
    return !chip || chip->Impacts.IsTotallyConsumed() || chip->GetTags().FindFirstOf(_passingChipTags);
}

void UnderlayComponent::Receive(int& impactValue, const ImpactTypeRef& type)
{
    if (_forceImpactTypes.ContainsIncludingInherited(*type) || IsHitBy(*type))
        TakeHit(impactValue);
    // An initial impact of 3 that is not a hit as well sets the health to 3. TakeHit works on the
    // same variable, so a type that matched both would set what TakeHit leaves of it.
    if (type == _initUnderlayImpact)
        SetHealth(impactValue);
}

}
