/*
 * Decides whether a pack's button can be pressed.
 */
#include "game/ui/items/ShowOnButton.h"

#include "core/state/items/PriceInstance.h"
#include "core/state/items/ProductPackInstance.h"
#include "game/ui/items/ShowInteractable.h"

namespace Morvane::Game {

void ShowOnButton(const Core::ProductPackInstance& pack, Engine::Button& button)
{
    // The price is looked at only when the pack can't be paid, as a free pack has none.
    const bool canBePaid = pack.CanBePayed() || pack.GetPrice()->GetPrice().GetFallbackOfferController();
    ShowInteractable(button, canBePaid && pack.CanBeReceived());
}

}
