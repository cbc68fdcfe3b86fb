#include "game/services/offers/OfferFamily.h"

#include "engine/TypeBuilder.h"
#include "engine/content/EnumNames.h"

namespace Morvane::Game {

REGISTER_TYPE(OfferFamily);

void OfferFamily::Describe(Engine::TypeBuilder<OfferFamily>& type)
{
    type.Field("_priority", &OfferFamily::_priority).Field("_offerFamilyType", &OfferFamily::_offerFamilyType);
}

}
