/*
 * Builds the play button that belongs to the current failure price and forwards clicks on its own
 * object as Clicked. Each enabling replaces the button from the last one, since the price may have
 * changed in between. A counter for the price's item is shown as well when payment falls due at
 * the start of the level, and disabling hides it again.
 */
#include "game/ui/level/PlayButtonPresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/presentation/presenters/PresenterHub.h"
#include "core/state/items/ICountedItemUI.h"
#include "core/state/items/Price.h"
#include "engine/TypeBuilder.h"
#include "engine/ui/Button.h"
#include "match3/levels/LevelPriceSettings.h"
#include "match3/levels/completion/failure/LevelFailureSystem.h"

#include <utility>

namespace Morvane::Game {

REGISTER_TYPE(PlayButtonViewFactory);
REGISTER_TYPE(PlayButtonPresenter);

void PlayButtonViewFactory::Describe(Engine::TypeBuilder<PlayButtonViewFactory>& type)
{
    type.Field("_valueMap", &PlayButtonViewFactory::_valueMap);
}

Engine::Ref<Engine::SceneObject> PlayButtonViewFactory::FindView(const Engine::AssetRef<Core::Price>& price) const
{
    // Find gives a pointer to the stored view, or null for an unknown price. The caller then
    // creates no button.
    const auto* view = _valueMap.Find(price);
    return view ? *view : nullptr;
}

void PlayButtonPresenter::Describe(Engine::TypeBuilder<PlayButtonPresenter>& type)
{
    type.Field("_playButtonViewFactory", &PlayButtonPresenter::_playButtonViewFactory);
}

void PlayButtonPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_instantiator, _levelFailureSystem, _levelPriceSettings, _counters);
}

void PlayButtonPresenter::OnEnabled()
{
    GetObject().Get<Engine::Button>()->Clicked.Add(WhileEnabled(this), &PlayButtonPresenter::OnClicked);
    // The old button goes before the new price is looked up, so a price without a view leaves none
    // behind.
    _instantiator->DisposeGameObject(std::exchange(_playButton, {}));
    const auto& price = _levelFailureSystem->GetFailurePrice();
    if (const auto view = _playButtonViewFactory->FindView(price)) {
        _playButton = _instantiator->Instantiate(*view, &GetObject(), Engine::Placement::KeepLocal);
        Core::PresenterHub::Initialize(*_playButton, *price);
    }
    // A price that is due at another time brings up no counter.
    if (price &&
        _levelPriceSettings->TryGetPaymentPlace(price) == Match3::LevelPriceSettings::PaymentPlace::LevelStarted)
        ShowCounter(price);
}

void PlayButtonPresenter::ShowCounter(const Engine::AssetRef<Core::Price>& price)
{
    _countedItemUI = _counters->GetItemUI(*price->GetItem());
    // An item may have no counter on screen; then there is nothing to show, nor to hide later.
    if (_countedItemUI)
        _countedItemUI->Show({});
}

void PlayButtonPresenter::OnDisabled()
{
    // Clearing the reference keeps a later disabling from hiding the same counter twice.
    if (const auto counter = std::exchange(_countedItemUI, {}))
        counter->Hide({});
}

}
