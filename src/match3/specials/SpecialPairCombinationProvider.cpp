/*
 * Describes the impact priority and the activation impact type as fields, on top of what the base
 * provider describes, for the pair combinations to read.
 */
#include "match3/specials/SpecialPairCombinationProvider.h"

#include "engine/TypeBuilder.h"
#include "match3/board/impact/ImpactType.h"

namespace Morvane::Match3 {

void SpecialPairCombinationProvider::Describe(Engine::TypeBuilder<SpecialPairCombinationProvider>& type)
{
    type.Base<CombinationProvider>()
        .Field("_impactPriority", &SpecialPairCombinationProvider::_impactPriority)
        .Field("_activationImpactType", &SpecialPairCombinationProvider::_activationImpactType);
}

}
