#include "game/services/offers/OfferButtonsSpawner.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "engine/TypeBuilder.h"
#include "game/services/offers/Offer.h"

namespace Morvane::Game {

REGISTER_TYPE(OfferButtonsSpawner);

void OfferButtonsSpawner::Describe(Engine::TypeBuilder<OfferButtonsSpawner>& type)
{
    type.Field("_offerButtonsMap", &OfferButtonsSpawner::_offerButtonsMap);
}

void OfferButtonsSpawner::InjectDependencies(Core::DependencyContainer& container) { container.Resolve(_instantiator); }

Engine::Routine OfferButtonsSpawner::Spawn()
{
    for (const auto& [offer, button] : _offerButtonsMap) {
        const auto load = button.LoadAsync();
        co_await Engine::Finished(load);
        if (load->GetAsset())
            _instantiator->Instantiate(load->GetAsset()->GetRoot(), &GetObject(), Engine::Placement::KeepLocal);
    }
}

}
