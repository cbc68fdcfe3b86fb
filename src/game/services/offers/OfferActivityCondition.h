#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/presentation/activity/IActivityCondition.h"
#include "game/services/offers/OffersManager.h"

namespace Morvane::Game {

/// While an offer stands.
class OfferActivityCondition final : public Core::BaseBehaviour,
                                     public Core::IActivityCondition,
                                     public Core::IInjectable,
                                     public Core::IInitable {
public:
    static void Describe(Engine::TypeBuilder<OfferActivityCondition>& type);

    bool ShouldBeActive() const override { return _offersManager->GetOfferInstance(_offer)->IsActive(); }

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;

    Engine::AssetRef<Offer> _offer;

    Engine::Ref<OffersManager> _offersManager;
};

}
