/*
 * Connects a popup's buy button with the pack that the popup shows. Initialize finds the pack's
 * instance and sets the look of the button, and BuyAction then either purchases and hides the
 * popup or opens the fallback offer of the price.
 */
#include "game/ui/items/PurchaseProductPackAction.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/popups/Popup.h"
#include "core/state/items/InstanceContainers.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/ui/Button.h"
#include "game/ui/items/ShowOnButton.h"

namespace Morvane::Game {

REGISTER_TYPE(PurchaseProductPackAction);

void PurchaseProductPackAction::Describe(Engine::TypeBuilder<PurchaseProductPackAction>& type)
{
    type.Operation("BuyAction", &PurchaseProductPackAction::BuyAction);
}

void PurchaseProductPackAction::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_popup, _productPackInstanceContainer);
}

void PurchaseProductPackAction::Initialize(Core::ProductPack& pack)
{
    // The container must be injected by now. BuyAction does nothing until this is set.
    _pack = _productPackInstanceContainer->FindInstance(pack);
    ShowWhetherItCanBePaid();
}

void PurchaseProductPackAction::ShowWhetherItCanBePaid() { ShowOnButton(*_pack, *GetObject().Get<Engine::Button>()); }

void PurchaseProductPackAction::BuyAction()
{
    // A second tap comes while the popup closes.
    if (!_pack || _popup->GetState() != Core::Popup::State::Shown)
        return;
    // The popup stays open here. The callback only refreshes the button, so the player has to tap
    // again to buy.
    if (!_pack->CanBePayed())
        return _pack->GetPrice()->ShowFallbackOffer({ this, &PurchaseProductPackAction::ShowWhetherItCanBePaid });
    _pack->Purchase();
    _popup->Hide();
}

}
