#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/state/ISynchronizable.h"
#include "engine/OrderedMap.h"
#include "engine/Routine.h"
#include "game/services/offers/OfferInstance.h"

#include <memory>
#include <string>
#include <vector>

namespace Morvane::Core {
class SaveGroup;
}

namespace Morvane::Game {

/// Switches the offers on and off as their conditions say, and presents those that are due.
class OffersManager final : public Core::BaseBehaviour,
                            public Core::IInjectable,
                            public Core::IInitable,
                            public Core::ISynchronizable {
public:
    static void Describe(Engine::TypeBuilder<OffersManager>& type);

    /// Presents one offer after the other, each until the player has closed it.
    Engine::Routine PromoteOffers();
    /// Each offer changes once at most.
    void UpdateOffers();

    /// None for an offer that is not in the list.
    Engine::Ref<OfferInstance> GetOfferInstance(const Engine::AssetRef<Offer>& offer) const;

private:
    using Instances = std::vector<Engine::Ref<OfferInstance>>;

    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void OnEnabled() override;
    void Sync(Core::State& state) override;

    void AddOffer(const Engine::AssetRef<Offer>& offer);
    void OnLoaded();
    Engine::Routine UpdateRepeatedly();

    bool CanActivate(const OfferInstance& offer) const;
    bool CanDeactivate(const OfferInstance& offer) const;
    /// Of the family's offers that stand or could stand, it is the most important.
    bool IsFirstOfFamily(const OfferInstance& offer) const;
    /// The most important first.
    Instances GetFamilyOffers(const OfferFamily& family) const;
    std::vector<Engine::Ref<OfferFamily>> GetFamilies() const;

    std::vector<Engine::AssetRef<Offer>> _offers;
    Engine::TimeSpan _offersUpdateInterval = Engine::TimeSpan::FromSeconds(5);

    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::Ref<Core::SaveGroup> _saveGroup;
    Engine::OrderedMap<std::string, std::shared_ptr<OfferInstance>> _offersMap; ///< by GUID
};

}
