#pragma once

#include "core/util/Lineage.h"
#include "engine/Asset.h"
#include "match3/board/impact/ImpactTypeHashSet.h"

#include <vector>

namespace Morvane::Match3 {

/// How two kinds may be related so that they count as the same.
enum class Kinship {
    None, ///< only the very same kind
    Descendant, ///< the other inherits from this one
    Ancestor, ///< this one inherits from the other
    Common, ///< both inherit from the same kind
};

/// A kind of impact: a match, an explosion, a replacement. Kinds inherit from more general ones.
class ImpactType final : public Engine::Asset {
public:
    ImpactType() = default;
    explicit ImpactType(std::vector<ImpactTypeRef> inherited);
    static void Describe(Engine::TypeBuilder<ImpactType>& type);

    bool IsSame(const ImpactType* other, Kinship kinship) const;
    /// Whether a rule written for this kind takes the other one.
    bool Accepts(const ImpactType& other) const { return other.GetLineage().Has(*this); }
    size_t GetNumber() const { return _lineage.GetNumber(); }
    /// The kind itself and those that it inherits from.
    const Core::Lineage<ImpactType>& GetLineage() const
    {
        if (_lineage.IsEmpty())
            _lineage.Collect(*this, &ImpactType::_inheritedImpactTypes);
        return _lineage;
    }

private:
    ImpactTypeHashSet _inheritedImpactTypes;
    mutable Core::Lineage<ImpactType> _lineage; ///< collected at the first question
};

}
