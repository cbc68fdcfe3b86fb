#pragma once

#include "engine/Routine.h"
#include "match3/mechanics/layers/CellBlock.h"
#include "match3/mechanics/layers/CellLayer.h"

#include <optional>

namespace Morvane::Match3 {

/// Lies over a cell and blocks the chip in it, whichever that is. Hits on the cell go to the overlay, unless a veil
/// covers both.
class OverlayComponent final : public CellLayer {
public:
    static void Describe(Engine::TypeBuilder<OverlayComponent>& type);

    /// Something else blocks the overlay's chip as well.
    static bool IsCovered(const CellComponent& cell);

    bool CanReceive(int, const ImpactTypeRef&) const override { return true; }
    bool CanBeHarmed(const ImpactTypeRef& type) const override;
    void Receive(int& impactValue, const ImpactTypeRef& type) override;

    std::string GetUniqueName() const override { return "Overlay"; }

private:
    void Dispose() override;
    Engine::Ref<CellLayerProvider> FindProvider(Core::DependencyContainer& container) const override;
    void OnPlaced() override;
    void Leave() override;
    Engine::Routine LeaveAfterImpacts();

    Engine::AssetRef<BlockReason> _overlayBlockReason;

    std::optional<CellBlock> _block;
};

}
