#include "game/services/offers/HiddenOffer.h"

#include "core/app/di/Instantiator.h"
#include "engine/TypeBuilder.h"
#include "game/services/offers/OfferInstance.h"

namespace Morvane::Game {

REGISTER_TYPE(HiddenOffer);

namespace {

    class HiddenOfferInstance final : public OfferInstance {
    public:
        using OfferInstance::OfferInstance;

        bool CanPromote() const override { return false; }

    private:
        Engine::Routine Present() override { co_return; }
    };

}

std::shared_ptr<OfferInstance> HiddenOffer::CreateInstance(Core::Instantiator& instantiator)
{
    return instantiator.InstantiateObject<HiddenOfferInstance>(*this);
}

}
