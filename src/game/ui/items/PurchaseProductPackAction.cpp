#include "game/ui/items/PurchaseProductPackAction.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/popups/Popup.h"
#include "core/state/items/InstanceContainers.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(PurchaseProductPackAction);

void PurchaseProductPackAction::Describe(Engine::TypeBuilder<PurchaseProductPackAction>& type)
{
    type.Operation("BuyAction", &PurchaseProductPackAction::BuyAction);
}

void PurchaseProductPackAction::InjectDependencies(Core::DependencyContainer& container)
{
    _popup = container.Resolve<Core::Popup>();
    _productPackInstanceContainer = container.Resolve<Core::ProductPackInstanceContainer>();
}

void PurchaseProductPackAction::BuyAction()
{
    // A second tap comes while the popup closes.
    if (!_model || _popup->GetState() != Core::Popup::State::Shown)
        return;
    const auto pack = _productPackInstanceContainer->FindInstance(*_model);
    if (!pack->CanBePayed())
        return pack->GetPrice()->ShowFallbackOffer({});
    pack->Purchase();
    _popup->Hide();
}

}
