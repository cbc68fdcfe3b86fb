/*
 * Makes the view of an item from a template, its own if the map has one and the default otherwise.
 * The copy is placed under the given parent before it receives its models.
 */
#include "game/ui/items/CountedItemViewFactoryByInstance.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(CountedItemViewFactoryByInstance);

void CountedItemViewFactoryByInstance::Describe(Engine::TypeBuilder<CountedItemViewFactoryByInstance>& type)
{
    type.Field("_defaultView", &CountedItemViewFactoryByInstance::_defaultView)
        .Field("_viewMap", &CountedItemViewFactoryByInstance::_viewMap);
}

Engine::Ref<Core::PresenterHub> CountedItemViewFactoryByInstance::Create(Core::CountedItem& item,
    Core::Instantiator& instantiator, Engine::SceneObject& parent,
    const std::vector<Engine::Ref<Engine::Object>>& extraModels) const
{
    const auto* own = _viewMap.Find(&item);
    const auto& source = own ? *own : _defaultView;
    // The default stands in only for a missing entry: an item whose entry is there but empty gets
    // no view.
    if (!source)
        return {};
    auto view = instantiator.Instantiate(source, &parent, Engine::Placement::KeepLocal);
    view->Initialize(item);
    for (const auto& model : extraModels)
        view->Initialize(*model);
    return view;
}

}
