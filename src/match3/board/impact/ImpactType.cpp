#include "match3/board/impact/ImpactType.h"

#include "engine/TypeBuilder.h"

#include <algorithm>

namespace Morvane::Match3 {

REGISTER_TYPE(ImpactType);

namespace {

    bool HasType(const std::vector<const ImpactType*>& hierarchy, const ImpactType* type)
    {
        return std::find(hierarchy.begin(), hierarchy.end(), type) != hierarchy.end();
    }

}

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
    if (other == this)
        return true;
    if (!other)
        return false;
    switch (kinship) {
    case Kinship::None:
        return false;
    case Kinship::Descendant:
        return HasType(other->GetHierarchy(), this);
    case Kinship::Ancestor:
        return HasType(GetHierarchy(), other);
    case Kinship::Common:
        const auto& hierarchy = GetHierarchy();
        return std::any_of(hierarchy.begin(), hierarchy.end(),
            [other](const ImpactType* each) { return HasType(other->GetHierarchy(), each); });
    }
    return false;
}

const std::vector<const ImpactType*>& ImpactType::GetHierarchy() const
{
    if (!_hierarchy.empty())
        return _hierarchy;
    _hierarchy.push_back(this);
    for (size_t i = 0; i < _hierarchy.size(); ++i)
        for (const auto& inherited : _hierarchy[i]->_inheritedImpactTypes)
            if (inherited && !HasType(_hierarchy, inherited.Get()))
                _hierarchy.push_back(inherited.Get());
    return _hierarchy;
}

}
