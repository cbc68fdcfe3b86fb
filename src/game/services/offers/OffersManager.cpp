#include "game/services/offers/OffersManager.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/state/State.h"
#include "core/state/saves/SaveGroup.h"
#include "core/util/ListUtils.h"
#include "engine/Log.h"
#include "engine/TypeBuilder.h"
#include "game/services/offers/OfferFamily.h"

#include <algorithm>
#include <functional>

namespace Morvane::Game {

REGISTER_TYPE(OffersManager);

void OffersManager::Describe(Engine::TypeBuilder<OffersManager>& type)
{
    type.Field("_offers", &OffersManager::_offers)
        .Field("_offersUpdateInterval", &OffersManager::_offersUpdateInterval);
}

void OffersManager::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_instantiator, _saveGroup);
}

void OffersManager::Init()
{
    _saveGroup->RegisterSynchronizable("OffersManager", *this);
    _saveGroup->Loaded.Add(this, &OffersManager::OnLoaded);
    for (const auto& offer : _offers)
        AddOffer(offer);
}

void OffersManager::Sync(Core::State& state) { state.Sync("Offers", _offersMap); }

void OffersManager::AddOffer(const Engine::AssetRef<Offer>& offer)
{
    if (_offersMap.Contains(offer->GetGuid()))
        return Engine::Log::Error("The offer is listed twice", offer.Get());
    const auto instance = offer->CreateInstance(*_instantiator);
    instance->Used.Add(this, &OffersManager::UpdateOffers);
    _offersMap.Add(offer->GetGuid(), instance);
}

void OffersManager::OnLoaded()
{
    _saveGroup->Loaded.Remove(this, &OffersManager::OnLoaded);
    UpdateOffers();
}

void OffersManager::OnEnabled() { Start(UpdateRepeatedly()); }

Engine::Routine OffersManager::UpdateRepeatedly()
{
    while (true) {
        co_await Engine::Seconds(float(_offersUpdateInterval.GetTotalSeconds()));
        UpdateOffers();
    }
}

void OffersManager::UpdateOffers()
{
    for (const auto& [guid, offer] : _offersMap) {
        if (offer->IsActive() && CanDeactivate(*offer))
            offer->Deactivate();
        else if (!offer->IsActive() && CanActivate(*offer))
            offer->Activate();
    }
}

bool OffersManager::CanActivate(const OfferInstance& offer) const
{
    switch (offer.GetOffer().GetFamily()->GetFamilyType()) {
    case OfferFamily::OfferFamilyType::Exclusive:
        return offer.IsEligible();
    case OfferFamily::OfferFamilyType::NonExclusive:
        return offer.IsEligible() && IsFirstOfFamily(offer);
    }
    return false;
}

bool OffersManager::CanDeactivate(const OfferInstance& offer) const
{
    const auto type = offer.GetOffer().GetFamily()->GetFamilyType();
    return offer.HasEnded() || (type == OfferFamily::OfferFamilyType::NonExclusive && !IsFirstOfFamily(offer));
}

bool OffersManager::IsFirstOfFamily(const OfferInstance& offer) const
{
    const auto family = GetFamilyOffers(*offer.GetOffer().GetFamily());
    const auto first =
        std::ranges::find_if(family, [](const auto& each) { return each->IsActive() || each->IsEligible(); });
    return first != family.end() && *first == &offer;
}

OffersManager::Instances OffersManager::GetFamilyOffers(const OfferFamily& family) const
{
    Instances offers;
    for (const auto& [guid, offer] : _offersMap)
        if (offer->GetOffer().GetFamily() == &family)
            offers.emplace_back(*offer);
    std::ranges::stable_sort(offers, std::greater(), [](const auto& each) { return each->GetOffer().GetPriority(); });
    return offers;
}

std::vector<Engine::Ref<OfferFamily>> OffersManager::GetFamilies() const
{
    std::vector<Engine::Ref<OfferFamily>> families;
    for (const auto& [guid, offer] : _offersMap)
        Core::ListUtils::AddUnique(families, Engine::Ref<OfferFamily>(offer->GetOffer().GetFamily()));
    std::ranges::stable_sort(families, std::greater(), [](const auto& each) { return each->GetPriority(); });
    return families;
}

Engine::Routine OffersManager::PromoteOffers()
{
    for (const auto& family : GetFamilies())
        for (const auto& offer : GetFamilyOffers(*family)) {
            if (!offer->IsActive() || !offer->CanPromote())
                continue;
            co_await offer->PromoteOffer();
            if (family->GetFamilyType() == OfferFamily::OfferFamilyType::NonExclusive)
                break;
        }
}

Engine::Ref<OfferInstance> OffersManager::GetOfferInstance(const Engine::AssetRef<Offer>& offer) const
{
    const auto* found = _offersMap.Find(offer->GetGuid());
    return found ? found->get() : nullptr;
}

}
