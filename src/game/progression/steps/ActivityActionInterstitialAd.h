#pragma once

#include "core/app/di/IInjectable.h"
#include "engine/Ref.h"
#include "engine/fsm/FsmStep.h"

#include <string>

namespace Morvane::Game {

class AdsManager;

/// Shows an advert, if there is one for the place, and lasts until it is over.
class ActivityActionInterstitialAd final : public Engine::FsmStep, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<ActivityActionInterstitialAd>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnter() override;

    std::string _adPlacement;

    Engine::Ref<AdsManager> _adsManager;
};

}
