#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/Routine.h"
#include "game/services/adverts/IAdverts.h"

namespace Morvane::Game {

/// Nobody has adverts for the desktop, so that nothing is ever ready; unless a script tells what the service does.
class DesktopAdverts final : public Core::BaseBehaviour, public IAdverts {
public:
    enum class Answer { Watched, Closed, Never };

    struct Script {
        std::string Cohort = "";
        bool IsRewardedReady = false;
        bool IsInterstitialReady = false;
        Answer Ends = Answer::Watched;
        float Seconds = 1; ///< how long each advert lasts
    };

    void Follow(Script script) { _script = std::move(script); }

    std::string GetCohort() const override { return _script.Cohort; }
    bool IsRewardedReady() const override { return _script.IsRewardedReady; }
    void ShowRewarded(Engine::Handler<bool> ended) override { Start(Show(std::move(ended))); }
    bool IsInterstitialReady() const override { return _script.IsInterstitialReady; }
    void ShowInterstitial(Engine::Handler<> ended) override;

private:
    Engine::Routine Show(Engine::Handler<bool> ended);

    Script _script;
};

}
