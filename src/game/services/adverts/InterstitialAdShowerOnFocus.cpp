/*
 * Asks the adverts manager for an interstitial when the application gains focus and the placement,
 * the level and the session all allow it.
 */
#include "game/services/adverts/InterstitialAdShowerOnFocus.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "game/services/adverts/AdsManager.h"

namespace Morvane::Game {

REGISTER_TYPE(InterstitialAdShowerOnFocus);

void InterstitialAdShowerOnFocus::Describe(Engine::TypeBuilder<InterstitialAdShowerOnFocus>& type)
{
    type.Field("_interstitialPlacementName", &InterstitialAdShowerOnFocus::_interstitialPlacementName);
}

void InterstitialAdShowerOnFocus::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_adsManager);
}

void InterstitialAdShowerOnFocus::OnApplicationFocused(bool isFocused)
{
    // Losing focus also arrives here, as false, and shows nothing. The empty handler means that
    // nobody here waits for the advert to end.
    if (isFocused && _adsManager->IsInterstitialAvailable(_interstitialPlacementName) &&
        _adsManager->IsLevelForSessionAdLaunchCompleted() && _adsManager->CanSessionAdBeShown())
        _adsManager->ShowInterstitial(_interstitialPlacementName, {});
}

}
