#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "core/util/KeyValueList.h"
#include "engine/Asset.h"
#include "engine/Ref.h"
#include "engine/Routine.h"

namespace Morvane::Core {
class CountedItem;
class CountedItemInstanceContainer;
}

namespace Morvane::Engine {
class SceneObject;
}

namespace Morvane::Game {

class RewardsArrayPresenter;

/// Flies what the player has just bought or been given from its pack to where such things are kept. The counters on the
/// screen follow.
class PurchasedRewardsFlight final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<PurchasedRewardsFlight>& type);

    /// For a pack that the player owns already. Ends when all that its view presents has arrived.
    Engine::Routine Fly(Engine::Ref<Engine::SceneObject> packView);
    /// False when something of it flies to the default place.
    bool HasPlaceForAll(const Engine::SceneObject& packView) const;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;

    void Launch(RewardsArrayPresenter& presenter, const std::shared_ptr<int>& flying) const;

    Core::KeyValueList<Engine::AssetRef<Core::CountedItem>, Engine::Ref<Engine::SceneObject>> _itemTransformMap;
    Engine::Ref<Engine::SceneObject> _defaultTransform; ///< for all other items

    Engine::Ref<Core::CountedItemInstanceContainer> _countedItems;
};

}
