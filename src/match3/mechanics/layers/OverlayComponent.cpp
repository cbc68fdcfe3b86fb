/*
 * Blocks the chip of its cell from placement until disposal and takes the cell's hits in its
 * stead. While something else blocks the same chip, hits are accepted but do no harm. Leaving has
 * two stages: Destroyed is raised at once, so that counters and targets react, while the object
 * and its block stay until no impact is scheduled on the cell.
 */
#include "match3/mechanics/layers/OverlayComponent.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "engine/TypeBuilder.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/BlockReason.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipStatusController.h"
#include "match3/mechanics/layers/OverlayComponentProvider.h"

namespace Morvane::Match3 {

REGISTER_TYPE(OverlayComponent);

void OverlayComponent::Describe(Engine::TypeBuilder<OverlayComponent>& type)
{
    type.Base<CellLayer>().Field("_overlayBlockReason", &OverlayComponent::_overlayBlockReason);
}

Engine::Ref<CellLayerProvider> OverlayComponent::FindProvider(Core::DependencyContainer& container) const
{
    return container.Resolve<OverlayComponentProvider>();
}

bool OverlayComponent::IsCovered(const CellComponent& cell)
{
    const auto chip = cell.GetChip();
    // The overlay's own block is one reason, so it takes a second to mean a cover: 1 gives false,
    // 2 gives true. A cell without a chip is not covered.
    return chip && chip->GetStatus().GetBlockReasons().size() > 1;
}

bool OverlayComponent::CanBeHarmed(const ImpactTypeRef& type) const { return !IsCovered(*GetCell()) && IsHitBy(*type); }

void OverlayComponent::Receive(int& impactValue, const ImpactTypeRef& type)
{
    if (CanBeHarmed(type))
        TakeHit(impactValue);
}

void OverlayComponent::OnPlaced()
{
    GetCell()->SetAllowBoosterChipGeneration(false);
    _block.emplace(*GetCell(), _overlayBlockReason);
}

void OverlayComponent::Dispose()
{
    _block.reset();
    CellLayer::Dispose();
}

// The end

void OverlayComponent::Leave()
{
    GetCell()->SetAllowBoosterChipGeneration(true);
    Destroyed.Raise();
    Start(LeaveAfterImpacts());
}

/// What was aimed at the overlay must not hit the chip.
Engine::Routine OverlayComponent::LeaveAfterImpacts()
{
    co_await Engine::Until([this] { return GetCell()->Impacts.GetScheduled().empty(); });
    GetInstantiator().DisposeGameObject(GetObject());
}

}
