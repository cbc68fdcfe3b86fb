/*
 * Builds a view for the item of a quantity and stretches it over its own object. Each UpdateModel
 * disposes the old view and asks the factory for a new one, so no state inside a view outlasts an
 * update.
 */
#include "game/ui/items/CountedItemQuantityViewPanel.h"

#include "core/app/di/DependencyContainer.h"
#include "core/util/SceneObjectUtils.h"
#include "engine/TypeBuilder.h"
#include "engine/ui/RectTransform.h"

namespace Morvane::Game {

REGISTER_TYPE(CountedItemQuantityViewPanel);

void CountedItemQuantityViewPanel::Describe(Engine::TypeBuilder<CountedItemQuantityViewPanel>& type)
{
    type.Field("_viewFactory", &CountedItemQuantityViewPanel::_viewFactory);
}

void CountedItemQuantityViewPanel::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_instantiator);
}

void CountedItemQuantityViewPanel::UpdateModel()
{
    if (_view)
        _instantiator->DisposeGameObject(_view->GetObject());
    auto& quantity = *GetSourceModel();
    // The quantity goes along as an extra model, so the view can present the count too. It must
    // also be an Engine::Object, or the cast throws.
    _view = _viewFactory->Create(
        *quantity.GetItem(), *_instantiator, GetObject(), { dynamic_cast<Engine::Object&>(quantity) });
    // The factory returns nothing when it finds no template.
    if (_view)
        Core::SceneObjectUtils::StretchToParent(*_view->GetTransform().As<Engine::RectTransform>());
}

}
