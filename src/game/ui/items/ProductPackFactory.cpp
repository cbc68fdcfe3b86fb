/*
 * Picks the prefab that a product pack is shown with and has the instantiator place it under the
 * given parent.
 */
#include "game/ui/items/ProductPackFactory.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(ProductPackFactory);

void ProductPackFactory::Describe(Engine::TypeBuilder<ProductPackFactory>& type)
{
    type.Field("_defaultItem", &ProductPackFactory::_defaultItem)
        .Field("_packPrefabItems", &ProductPackFactory::_packPrefabItems);
}

Engine::Ref<Engine::SceneObject> ProductPackFactory::Create(Engine::Object& model, Core::Instantiator& instantiator,
    Engine::SceneObject* parent, Engine::Vector3 position) const
{
    // Find gives null when the list has no entry for this pack, and then the default prefab is
    // used.
    const auto* own = _packPrefabItems.Find(dynamic_cast<const Core::ProductPack*>(&model));
    return instantiator.Instantiate(own ? **own : *_defaultItem, position, parent, Engine::Placement::KeepLocal);
}

}
