#include "game/services/offers/PopupOffer.h"

#include "core/app/di/Instantiator.h"
#include "core/state/items/ProductPack.h"
#include "engine/TypeBuilder.h"
#include "game/services/offers/PopupOfferInstance.h"

namespace Morvane::Game {

REGISTER_TYPE(PopupOffer);

void PopupOffer::Describe(Engine::TypeBuilder<PopupOffer>& type)
{
    type.Base<Offer>().Field("_productPack", &PopupOffer::_productPack).Field("_popup", &PopupOffer::_popup);
}

std::shared_ptr<OfferInstance> PopupOffer::CreateInstance(Core::Instantiator& instantiator)
{
    return instantiator.InstantiateObject<PopupOfferInstance>(*this);
}

}
