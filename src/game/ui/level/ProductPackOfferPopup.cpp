#include "game/ui/level/ProductPackOfferPopup.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/items/CountedItemRewards.h"
#include "core/state/items/InstanceContainers.h"
#include "core/state/variables/DataVariablesManager.h"
#include "engine/FormatText.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/TextLabel.h"
#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"

namespace Morvane::Game {

REGISTER_TYPE(ProductPackOfferPopup);

void ProductPackOfferPopup::Describe(Engine::TypeBuilder<ProductPackOfferPopup>& type)
{
    type.Base<Popup>()
        .Field("_productPack", &ProductPackOfferPopup::_productPack)
        .Field("_priceFormat", &ProductPackOfferPopup::_priceFormat)
        .Field("_priceText", &ProductPackOfferPopup::_priceText)
        .Field("_buyButton", &ProductPackOfferPopup::_buyButton)
        .Operation("Buy", &ProductPackOfferPopup::Buy);
}

void ProductPackOfferPopup::InjectDependencies(Core::DependencyContainer& container)
{
    Popup::InjectDependencies(container);
    _productPackInstanceContainer = container.Resolve<Core::ProductPackInstanceContainer>();
    _countedItemInstanceContainer = container.Resolve<Core::CountedItemInstanceContainer>();
}

void ProductPackOfferPopup::Initialize(const std::shared_ptr<Popup::Args>& popupArgs)
{
    Popup::Initialize(popupArgs);
    if (_productPack)
        Offer(*_productPackInstanceContainer->GetInstance(_productPack));
}

void ProductPackOfferPopup::Offer(Core::ProductPackInstance& pack)
{
    _pack = pack;
    _pack->Purchased.Add(this, &ProductPackOfferPopup::OnPurchased);
    _pack->Given.Add(this, &ProductPackOfferPopup::OnGiven);
    if (const auto* price = _pack->GetPrice(); price && _priceText)
        _priceText->SetText(Engine::FormatText(_priceFormat, price->GetCount()));
    ShowWhetherItCanBePaid();
}

void ProductPackOfferPopup::ShowWhetherItCanBePaid()
{
    const auto* price = _pack->GetPrice();
    const bool isUseful = _pack->CanBePayed() || (price && price->GetPrice().GetFallbackOfferController());
    if (!_buyButton)
        return;
    _buyButton->SetInteractable(isUseful);
    if (const auto group = _buyButton->GetObject().Get<Engine::CanvasGroup>())
        group->SetAlpha(isUseful ? 1.f : 0.5f);
}

void ProductPackOfferPopup::Buy()
{
    if (_isDecided || !_pack)
        return;
    if (_pack->CanBePayed())
        _pack->Purchase();
    else if (auto* price = _pack->GetPrice())
        price->ShowFallbackOffer({ this, &ProductPackOfferPopup::ShowWhetherItCanBePaid });
}

void ProductPackOfferPopup::OnGiven(Core::ProductPackInstance& pack)
{
    if (const auto* price = pack.GetPrice())
        ShowCount(price->GetItem());
    for (const auto& reward : pack.GetProductPack().GetRewards())
        if (const auto* counted = dynamic_cast<const Core::CountedItemReward*>(reward.Get()))
            ShowCount(counted->GetItem());
    Decide();
    Hide();
}

void ProductPackOfferPopup::ShowCount(const Engine::AssetRef<Core::CountedItem>& item)
{
    if (const auto shown = _dataVariablesManager->GetVariableShared<int>(item->GetDataVariableAsset()))
        shown->SetValue(_countedItemInstanceContainer->GetInstance(item)->GetCount());
}

void ProductPackOfferPopup::OnHidden()
{
    if (_pack) {
        _pack->Purchased.Remove(this, &ProductPackOfferPopup::OnPurchased);
        _pack->Given.Remove(this, &ProductPackOfferPopup::OnGiven);
    }
    Popup::OnHidden();
}

}
