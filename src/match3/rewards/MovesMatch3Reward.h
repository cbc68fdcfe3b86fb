/*
 * A reward that holds an item, an amount and the prefab of its presenter, all fixed at
 * construction. Injection has to come before Give, which adds the amount to the item's instance.
 */
#pragma once

#include "core/app/di/IInjectable.h"
#include "core/state/items/CountedItem.h"
#include "match3/rewards/Match3Reward.h"

namespace Morvane::Core {
class CountedItemInstance;
}

namespace Morvane::Match3 {

/// More moves for the running level.
class MovesMatch3Reward final : public Match3Reward, public Core::IInjectable {
public:
    MovesMatch3Reward(Engine::AssetRef<Core::CountedItem> movesItem, int movesAmount,
        Engine::Ref<BaseMatch3RewardPresenter> presenterPrefab)
        : _movesItem(std::move(movesItem))
        , _movesAmount(movesAmount)
        , _presenterPrefab(presenterPrefab)
    {
    }

    // The presenter reads this for its label, so 5 is shown as "+5".
    int GetMovesAmount() const { return _movesAmount; }
    Engine::Ref<BaseMatch3RewardPresenter> GetPresenterPrefab() const override { return _presenterPrefab; }

    /// They need no room on the board.
    bool TryPrepare(Cells&) override { return true; }
    void Give() override;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;

    const Engine::AssetRef<Core::CountedItem> _movesItem;
    const int _movesAmount;
    const Engine::Ref<BaseMatch3RewardPresenter> _presenterPrefab;

    // Empty until InjectDependencies has run; Give uses it without a check.
    Engine::Ref<Core::CountedItemInstance> _itemInstance;
};

}
