#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/invocation/DeferredInvocation.h"
#include "core/state/items/CountedItem.h"
#include "match3/board/impact/ImpactTypeRef.h"
#include "match3/specials/IStrikingBooster.h"

#include <functional>
#include <list>
#include <memory>

namespace Morvane::Core {
class CountedItemInstanceContainer;
}

namespace Morvane::Match3 {

class FieldStabilizationSystem;
class Impact;
class ImpactSystem;

/// A tool that the player uses besides his moves. It is in his hand while it is enabled. A strike hits its cells one by
/// one, each as soon as whoever shows it lets go, and takes one item however many cells it hits.
class BaseBoosterSystem : public Core::BaseBehaviour,
                          public IStrikingBooster,
                          public Core::IInjectable,
                          public Core::IInitable,
                          public Core::IDisposable {
public:
    static void Describe(Engine::TypeBuilder<BaseBoosterSystem>& type);

    const Engine::AssetRef<Core::CountedItem>& GetInventoryItem() const { return _inventoryItem; }
    /// The player has one, or needs none.
    bool IsAvailable() const;
    /// Lets the counters on the screen follow.
    void ShowItemCount() const;

    /// Strikes. False, and nothing has happened, when the booster is not in the player's hand, the cell is no target
    /// for it, the board still moves, or no item is left.
    bool SetTarget(CellComponent& target);
    /// Of the last strike.
    const Engine::Ref<CellComponent>& GetTarget() const { return _target; }

    Engine::Event<bool> EnabledChanged;
    /// For each cell of a strike. It is hit when the hold, and every lock on it, has been released.
    Engine::Event<CellComponent&, Core::Hold&> Striking;
    /// An item has done its work.
    Engine::Event<> Used;

protected:
    /// Takes one cell of a strike; without an impact the cell is tapped.
    using Striker = std::function<void(CellComponent&, std::shared_ptr<Impact>)>;

    void InjectDependencies(Core::DependencyContainer& container) override;
    void Dispose() override { _strikes.clear(); }

    virtual bool IsValidTarget(const CellComponent& target) const = 0;
    /// Hands over the target and whatever else is hit, one after the other: earlier cells may be hit by then.
    virtual void ScheduleImpacts(CellComponent& target, const Striker& strike) = 0;

    bool IsFieldStable() const;
    bool CanReceiveImpact(const CellComponent& cell) const;
    bool CanHarm(const CellComponent& cell) const;
    std::shared_ptr<Impact> BeginImpact(CellComponent& cell) const;
    /// False when the player has none.
    bool TrySpendItem() const;

private:
    static constexpr int SpendAmount = 1;

    void Init() override;
    void OnEnabled() override { EnabledChanged.Raise(true); }
    void OnDisabled() override { EnabledChanged.Raise(false); }

    void PerformStrike(CellComponent& cell, const std::shared_ptr<Impact>& impact);

    int _impactPower = 1;
    Engine::AssetRef<Core::CountedItem> _inventoryItem;
    ImpactTypeRef _impactType;
    bool _needSpentBoosterItem = true;

    Engine::Ref<ImpactSystem> _impactSystem;
    Engine::Ref<FieldStabilizationSystem> _stabilizationSystem;
    Engine::Ref<Core::CountedItemInstanceContainer> _items;

    Engine::Ref<Core::CountedItemInstance> _itemInstance;
    Engine::Ref<CellComponent> _target;
    std::list<Core::DeferredInvocation> _strikes; ///< none is performed once the board is taken down
};

}
