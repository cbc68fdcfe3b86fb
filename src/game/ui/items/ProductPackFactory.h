/*
 * Declares a factory that turns a pack into a scene object, looking in a list of special prefabs
 * before falling back on a common one.
 */
#pragma once

#include "core/app/instances/BaseModelFactory.h"
#include "core/state/items/ProductPack.h"
#include "core/util/KeyValueList.h"

namespace Morvane::Game {

/// Gives certain packs a look of their own.
class ProductPackFactory final : public Core::BaseModelFactory {
public:
    static void Describe(Engine::TypeBuilder<ProductPackFactory>& type);
    Engine::Ref<Engine::SceneObject> Create(Engine::Object& model, Core::Instantiator& instantiator,
        Engine::SceneObject* parent, Engine::Vector3 position) const override;

private:
    // Must be set, as it is dereferenced for each pack without an entry below.
    Engine::Ref<Engine::SceneObject> _defaultItem;
    Core::KeyValueList<Engine::AssetRef<Core::ProductPack>, Engine::Ref<Engine::SceneObject>> _packPrefabItems;
};

}
