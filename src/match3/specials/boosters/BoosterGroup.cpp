/*
 * Describes the list of boosters and answers whether a given one is in it.
 */
#include "match3/specials/boosters/BoosterGroup.h"

#include "engine/TypeBuilder.h"

#include <algorithm>

namespace Morvane::Match3 {

REGISTER_TYPE(BoosterGroup);

void BoosterGroup::Describe(Engine::TypeBuilder<BoosterGroup>& type)
{
    type.Field("_boosters", &BoosterGroup::_boosters);
}

bool BoosterGroup::Contains(const Booster& booster) const
{
    // Compares by identity: an equal copy of a booster doesn't count.
    return std::ranges::any_of(_boosters, [&](const auto& each) { return each == &booster; });
}

}
