#pragma once

#include "core/app/di/Instantiator.h"
#include "core/presentation/presenters/PresenterHub.h"
#include "core/state/items/CountedItem.h"
#include "core/util/KeyValueList.h"

#include <vector>

namespace Morvane::Game {

/// Chooses how an item is shown: certain items have a view of their own.
class CountedItemViewFactoryByInstance final : public Engine::Asset {
public:
    static void Describe(Engine::TypeBuilder<CountedItemViewFactoryByInstance>& type);

    /// The view presents the item, and the other models after it. Empty without a template.
    Engine::Ref<Core::PresenterHub> Create(Core::CountedItem& item, Core::Instantiator& instantiator,
        Engine::SceneObject& parent, const std::vector<Engine::Ref<Engine::Object>>& extraModels = {}) const;

private:
    Engine::Ref<Core::PresenterHub> _defaultView;
    Core::KeyValueList<Engine::AssetRef<Core::CountedItem>, Engine::Ref<Core::PresenterHub>> _viewMap;
};

}
