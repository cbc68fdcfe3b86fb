#include "match3/board/chip/ChipTag.h"

#include "engine/Log.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ChipTag);

void ChipTag::Describe(Engine::TypeBuilder<ChipTag>& type)
{
    type.Field("_parents", &ChipTag::_parents).Field("_isAbstract", &ChipTag::_isAbstract);
}

void ChipTag::OnLoaded()
{
    for (const auto& parent : _parents) {
        if (!parent)
            Engine::Log::Error("_parents.Contains(null)", this);
        else if (parent->IsSameOrChildOf(*this))
            Engine::Log::Error(
                "Circular parenting in '" + GetName() + "' with '" + parent->GetName() + "' parent", this);
    }
}

void ChipTag::CollectAncestors() const
{
    _areAncestorsKnown = true;
    const auto collect = [this](const ChipTag& tag) {
        for (const auto& parent : tag._parents)
            if (parent && std::find(_ancestors.begin(), _ancestors.end(), parent.Get()) == _ancestors.end())
                _ancestors.push_back(parent.Get());
    };
    collect(*this);
    for (size_t i = 0; i < _ancestors.size(); ++i)
        collect(*_ancestors[i]);
}

}
