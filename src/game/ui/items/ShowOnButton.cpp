#include "game/ui/items/ShowOnButton.h"

#include "core/state/items/PriceInstance.h"
#include "core/state/items/ProductPackInstance.h"
#include "engine/SceneObject.h"
#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"

namespace Morvane::Game {

void ShowOnButton(const Core::ProductPackInstance& pack, Engine::Button& button)
{
    const bool canBePaid = pack.CanBePayed() || pack.GetPrice()->GetPrice().GetFallbackOfferController();
    const bool isUseful = canBePaid && pack.CanBeReceived();
    button.SetInteractable(isUseful);
    if (const auto group = button.GetObject().Get<Engine::CanvasGroup>())
        group->SetAlpha(isUseful ? 1.f : 0.5f);
}

}
