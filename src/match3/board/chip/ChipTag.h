#pragma once

#include "core/util/Lineage.h"
#include "engine/Asset.h"

#include <vector>

namespace Morvane::Engine {
template <class T>
class TypeBuilder;
}

namespace Morvane::Match3 {

/// A kind of chip: a colour, a family, a special chip, a blocker. Parents name more general kinds, so that a rule for
/// `Coloured` is met by every colour. Layouts hold the asset's name.
class ChipTag final : public Engine::Asset {
public:
    ChipTag() = default;
    explicit ChipTag(std::vector<Engine::AssetRef<ChipTag>> parents, bool isAbstract = false)
        : _parents(std::move(parents))
        , _isAbstract(isAbstract)
    {
    }
    static void Describe(Engine::TypeBuilder<ChipTag>& type);

    /// A tag is not below itself.
    bool IsChildOf(const ChipTag& tag) const { return this != &tag && IsSameOrChildOf(tag); }
    bool IsSameOrChildOf(const ChipTag& tag) const { return GetLineage().Has(tag); }
    /// Abstract tags only group others; sets that chips are made from refuse them.
    bool IsAbstract() const { return _isAbstract; }
    /// Tags are numbered from 0, for tables with a place for each.
    size_t GetNumber() const { return _lineage.GetNumber(); }

private:
    void OnLoaded() override;
    const Core::Lineage<ChipTag>& GetLineage() const
    {
        if (_lineage.IsEmpty())
            _lineage.Collect(*this, &ChipTag::_parents);
        return _lineage;
    }

    std::vector<Engine::AssetRef<ChipTag>> _parents;
    bool _isAbstract = false;

    mutable Core::Lineage<ChipTag> _lineage; ///< collected at the first question
};

}
