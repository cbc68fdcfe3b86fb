#pragma once

#include "core/app/di/IInjectable.h"
#include "game/services/offers/OffersManager.h"
#include "game/ui/values/SimpleTimerPresenter.h"

namespace Morvane::Game {

/// Writes how long an offer still stands.
class OfferTimerPresenter final : public SimpleTimerPresenter, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<OfferTimerPresenter>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    Engine::TimeSpan GetDisplayTime() override;

    Engine::AssetRef<Offer> _offer;

    Engine::Ref<OffersManager> _offersManager;
    Engine::TimeSpan _left; ///< stays as it was when the offer has ended
};

}
