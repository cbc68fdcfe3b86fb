#pragma once

#include "engine/Handler.h"

#include <string>

namespace Morvane::Game {

/// The outside service that has the adverts. It may never answer.
class IAdverts {
public:
    virtual ~IAdverts() = default;

    /// The group into which the service has sorted the player; empty for none.
    virtual std::string GetCohort() const = 0;

    virtual bool IsRewardedReady() const = 0;
    /// Tells at the end whether the video was watched to its end.
    virtual void ShowRewarded(Engine::Handler<bool> ended) = 0;

    virtual bool IsInterstitialReady() const = 0;
    virtual void ShowInterstitial(Engine::Handler<> ended) = 0;
};

}
