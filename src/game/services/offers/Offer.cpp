#include "game/services/offers/Offer.h"

#include "core/state/items/CountedItem.h"
#include "core/state/variables/DataVariableAssets.h"
#include "engine/TypeBuilder.h"
#include "engine/content/EnumNames.h"
#include "game/progression/chapters/ProgressionIds.h"
#include "game/services/offers/OfferFamily.h"

namespace Morvane::Game {

void Offer::CountedItemCondition::Describe(Engine::TypeBuilder<CountedItemCondition>& type)
{
    type.Field("_item", &CountedItemCondition::Item)
        .Field("_comparison", &CountedItemCondition::CompareType)
        .Field("_compareWith", &CountedItemCondition::CompareWith);
}

void Offer::Describe(Engine::TypeBuilder<Offer>& type)
{
    type.Field("_family", &Offer::_family)
        .Field("_priority", &Offer::_priority)
        .Field("_offerDisplayInterval", &Offer::_offerDisplayInterval)
        .Field("_offerActivityDuration", &Offer::_offerActivityDuration)
        .Field("_requiredLevel", &Offer::_requiredLevel)
        .Field("_requiredEpisodeId", &Offer::_requiredEpisodeId)
        .Field("_countedItemConditions", &Offer::_countedItemConditions)
        .Field("_offerActivityChanged", &Offer::_offerActivityChanged);
}

}
