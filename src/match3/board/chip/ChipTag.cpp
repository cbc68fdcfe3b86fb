/*
 * Checks a tag's parents once it has loaded and logs what is wrong with them, without throwing or
 * changing the list.
 */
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
        // The null test comes first because the loop test calls into the parent. A loop is, for
        // example, Red listing Coloured while Coloured lists Red.
        if (!parent)
            Engine::Log::Error("_parents.Contains(null)", this);
        else if (parent->IsSameOrChildOf(*this))
            Engine::Log::Error(
                "Circular parenting in '" + GetName() + "' with '" + parent->GetName() + "' parent", this);
    }
}

}
