#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/OrderedMap.h"
#include "engine/Routine.h"
#include "game/services/store/IStore.h"

namespace Morvane::Game {

/// Nobody takes money for the game on the desktop, so that nothing is sold; unless a script tells what the store does.
class DesktopStore final : public Core::BaseBehaviour, public IStore {
public:
    enum class Answer { Bought, Refused, Never };

    struct Script {
        Engine::OrderedMap<std::string, std::string> Prices {}; ///< by product
        Answer Answers = Answer::Bought;
        StoreFailureReason Reason = StoreFailureReason::UserCancelled;
        float Seconds = 1; ///< until the answer
    };

    void Follow(Script script);

    std::string GetPrice(const std::string& productId) const override;
    void Purchase(const std::string& productId) override { Start(Sell(productId)); }

private:
    Engine::Routine Sell(std::string productId);

    Script _script { .Answers = Answer::Refused, .Reason = StoreFailureReason::PurchasingUnavailable, .Seconds = 0 };
};

}
