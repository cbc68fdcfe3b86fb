/*
 * Reacts to the application's focus: the placement name comes from the described field, the
 * manager from injection, and a focus event brings the two together.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "engine/Ref.h"

#include <string>

namespace Morvane::Game {

class AdsManager;

/// Shows an advert when the player comes back to the game.
class InterstitialAdShowerOnFocus final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<InterstitialAdShowerOnFocus>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnApplicationFocused(bool isFocused) override;

    // Used both to ask for availability and to show.
    std::string _interstitialPlacementName;

    Engine::Ref<AdsManager> _adsManager;
};

}
