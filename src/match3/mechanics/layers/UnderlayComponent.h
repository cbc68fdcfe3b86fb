#pragma once

#include "match3/mechanics/layers/CellLayer.h"

namespace Morvane::Match3 {

/// Lies below the chip of its cell, which keeps hits from it as long as it has health itself.
class UnderlayComponent final : public CellLayer {
public:
    static void Describe(Engine::TypeBuilder<UnderlayComponent>& type);

    bool CanReceive(int impactValue, const ImpactTypeRef& type) const override;
    void Receive(int& impactValue, const ImpactTypeRef& type) override;

    std::string GetUniqueName() const override { return "UnderlayComponent"; }
    void Sync(Core::State& state) override;

private:
    Engine::Ref<CellLayerProvider> FindProvider(Core::DependencyContainer& container) const override;

    bool IsOpen() const;

    ChipTagSet _passingChipTags; ///< such chips let everything through
    ImpactTypeHashSet _forceImpactTypes; ///< count whatever stands on the cell
    ImpactTypeRef _initUnderlayImpact; ///< sets the health of one that was laid in the running level
};

}
