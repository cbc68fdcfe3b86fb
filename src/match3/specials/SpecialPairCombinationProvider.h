#pragma once

#include "match3/board/BoardOrders.h"
#include "match3/board/impact/ImpactTypeRef.h"
#include "match3/specials/CombinationProvider.h"

namespace Morvane::Match3 {

/// Base of those for two special chips.
class SpecialPairCombinationProvider : public CombinationProvider {
public:
    static void Describe(Engine::TypeBuilder<SpecialPairCombinationProvider>& type);

    const ImpactPriority& GetImpactPriority() const { return _impactPriority; }
    /// With which both chips are consumed.
    const ImpactTypeRef& GetActivationImpactType() const { return _activationImpactType; }

private:
    ImpactPriority _impactPriority;
    ImpactTypeRef _activationImpactType;
};

}
