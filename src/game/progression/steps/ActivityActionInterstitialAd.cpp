/*
 * Shows the advert for the configured placement through the ads manager and keeps the step open
 * until the manager answers.
 */
#include "game/progression/steps/ActivityActionInterstitialAd.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "game/services/adverts/AdsManager.h"

namespace Morvane::Game {

REGISTER_TYPE(ActivityActionInterstitialAd);

void ActivityActionInterstitialAd::Describe(Engine::TypeBuilder<ActivityActionInterstitialAd>& type)
{
    type.Field("_adPlacement", &ActivityActionInterstitialAd::_adPlacement);
}

void ActivityActionInterstitialAd::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_adsManager);
}

void ActivityActionInterstitialAd::OnEnter()
{
    // Only this handler calls Finish, so the machine stays in the step until the manager runs it.
    _adsManager->ShowInterstitial(_adPlacement, Engine::Handler<>(*this, [this] { Finish(); }));
}

}
