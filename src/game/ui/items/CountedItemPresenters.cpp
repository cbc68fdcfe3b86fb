/*
 * Connects items to the presenters that show their icon and name. The icon is set when the model
 * updates. The name comes through the localization system, so it is also written again whenever
 * the localization changes.
 */
#include "game/ui/items/CountedItemPresenters.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/localisation/LocalizationSystem.h"
#include "engine/graphics/TextLabel.h"
#include "engine/ui/Image.h"

namespace Morvane::Game {

REGISTER_TYPE(CountedItemPresenterInitializer);
REGISTER_TYPE(CountedItemPresenterFilter);
REGISTER_TYPE(CountedItemPresenterFactory);
REGISTER_TYPE(CountedItemIconImagePresenter);
REGISTER_TYPE(CountedItemNamePresenter);

void CountedItemPresenterFilter::Describe(Engine::TypeBuilder<CountedItemPresenterFilter>& type)
{
    type.Field("_item", &CountedItemPresenterFilter::_item);
}

void CountedItemIconImagePresenter::UpdateModel()
{
    GetObject().Get<Engine::Image>()->SetPicture(GetSourceModel()->GetIcon());
}

void CountedItemNamePresenter::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_localizationSystem);
}

void CountedItemNamePresenter::OnModelAttached()
{
    // UpdateModel needs a source model, so the handler is bound to the time in which one is
    // presented and not to the life of the presenter.
    _localizationSystem->LocalizationChanged.Add(WhilePresenting(this), &CountedItemNamePresenter::UpdateModel);
}

void CountedItemNamePresenter::UpdateModel()
{
    const auto& item = *GetSourceModel();
    GetObject().Get<Engine::TextLabel>()->SetText(_localizationSystem->Localize(item.GetDisplayName(), &item));
}

}
