/*
 * Plays a store by a script, which sets the prices, the answer to a purchase and the delay before
 * it.
 */
#include "game/services/store/DesktopStore.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(DesktopStore);

void DesktopStore::Follow(Script script)
{
    _script = std::move(script);
    Opened.Raise();
}

std::string DesktopStore::GetPrice(const std::string& productId) const
{
    const auto* price = _script.Prices.Find(productId);
    return price ? *price : "";
}

Engine::Routine DesktopStore::Sell(std::string productId)
{
    // A copy, so that a new script doesn't change a purchase that is already waiting.
    const auto script = _script;
    if (script.Answers == Answer::Never)
        co_return;
    co_await Engine::Seconds(script.Seconds);
    if (script.Answers == Answer::Bought)
        Purchased.Raise(productId);
    else
        PurchaseFailed.Raise(productId, script.Reason);
}

}
