/*
 * Picks a pack from a configured list by an attempt count and asks the container for its instance.
 */
#include "match3/levels/completion/failure/LevelFailureOffersCollection.h"

#include "core/state/items/InstanceContainers.h"
#include "engine/TypeBuilder.h"

#include <algorithm>

namespace Morvane::Match3 {

REGISTER_TYPE(LevelFailureOffersCollection);

void LevelFailureOffersCollection::Describe(Engine::TypeBuilder<LevelFailureOffersCollection>& type)
{
    type.Field("_offers", &LevelFailureOffersCollection::_offers);
}

Engine::Ref<Core::ProductPackInstance> LevelFailureOffersCollection::GetOffer(
    Core::ProductPackInstanceContainer& container, int attemptCount) const
{
    // Must come before the clamp, whose upper bound would be -1 for an empty list, below its lower
    // one.
    if (_offers.empty())
        return {};
    // With 3 packs, counts 0, 1 and 2 give the index of the same number, and 5 gives index 2.
    return container.GetInstance(_offers[size_t(std::clamp(attemptCount, 0, int(_offers.size()) - 1))]);
}

}
