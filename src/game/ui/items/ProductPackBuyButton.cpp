/*
 * Ties a button to a product pack and shows on it whether the pack can be bought. A click reports
 * the purchase as completed if the pack can be paid, and otherwise opens the fallback offer of its
 * price. Initialize has to set the pack before the first click.
 */
#include "game/ui/items/ProductPackBuyButton.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/items/InstanceContainers.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/ui/Button.h"
#include "game/ui/items/ShowOnButton.h"

namespace Morvane::Game {

REGISTER_TYPE(ProductPackBuyButton);

void ProductPackBuyButton::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_productPackInstanceContainer);
}

void ProductPackBuyButton::OnWake()
{
    GetObject().Get<Engine::Button>()->Clicked.Add(this, &ProductPackBuyButton::OnClicked);
}

void ProductPackBuyButton::Initialize(Core::ProductPack& pack)
{
    _pack = _productPackInstanceContainer->FindInstance(pack);
    ShowWhetherItCanBeBought();
}

std::string ProductPackBuyButton::GetPurchaseId() const { return _pack ? _pack->GetProductPack().GetGuid() : ""; }

void ProductPackBuyButton::ShowWhetherItCanBeBought() { ShowOnButton(*_pack, *GetObject().Get<Engine::Button>()); }

void ProductPackBuyButton::OnClicked()
{
    // Asked anew at the click, since the answer may have changed after the button was last drawn.
    // The fallback offer gets only the redraw as its handler, so buying takes another click.
    if (_pack->CanBePayed())
        OnPurchaseCompleted(GetPurchaseId());
    else
        _pack->GetPrice()->ShowFallbackOffer({ this, &ProductPackBuyButton::ShowWhetherItCanBeBought });
}

}
