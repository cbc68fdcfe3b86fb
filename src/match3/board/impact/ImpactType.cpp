/*
 * Compares kinds by lineage, which holds a kind itself and those it inherits from.
 */
#include "match3/board/impact/ImpactType.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ImpactType);

ImpactType::ImpactType(std::vector<ImpactTypeRef> inherited)
{
    for (const auto& type : inherited)
        _inheritedImpactTypes.Add(type);
}

void ImpactType::Describe(Engine::TypeBuilder<ImpactType>& type)
{
    type.Field("_inheritedImpactTypes", &ImpactType::_inheritedImpactTypes);
}

bool ImpactType::IsSame(const ImpactType* other, Kinship kinship) const
{
    // Comes before the kinship is looked at, so a kind matches itself even with None.
    if (other == this)
        return true;
    if (!other)
        return false;
    // If B inherits from A, A matches B as Descendant, and B matches A as Ancestor.
    switch (kinship) {
    case Kinship::None:
        return false;
    case Kinship::Descendant:
        return Accepts(*other);
    case Kinship::Ancestor:
        return other->Accepts(*this);
    case Kinship::Common:
        return GetLineage().Overlaps(other->GetLineage());
    }
    return false;
}

}
