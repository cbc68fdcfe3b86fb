#pragma once

#include "game/services/offers/Offer.h"

namespace Morvane::Game {

/// Is never presented: it only switches other things on and off.
class HiddenOffer final : public Offer {
public:
    std::shared_ptr<OfferInstance> CreateInstance(Core::Instantiator& instantiator) override;
};

}
