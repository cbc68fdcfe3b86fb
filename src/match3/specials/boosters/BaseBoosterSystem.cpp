/*
 * Carries out a booster's strike on the board and pays for it. SetTarget checks that the strike is
 * allowed, then lets the derived class hand over the cells one by one. Each cell becomes a
 * deferred invocation, offered to the listeners of Striking, who can delay it by locking its hold.
 * PerformStrike then hits the cell, and for the target itself also spends the item and raises
 * Used.
 */
#include "match3/specials/boosters/BaseBoosterSystem.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/items/CountedItemInstance.h"
#include "core/state/items/InstanceContainers.h"
#include "engine/Log.h"
#include "engine/TypeBuilder.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/impact/ImpactSystem.h"
#include "match3/board/impact/ImpactType.h"
#include "match3/board/stabilization/FieldStabilizationSystem.h"
#include "match3/presentation/CellPresenter.h"

namespace Morvane::Match3 {

void BaseBoosterSystem::Describe(Engine::TypeBuilder<BaseBoosterSystem>& type)
{
    type.Field("_impactPower", &BaseBoosterSystem::_impactPower)
        .Field("_inventoryItem", &BaseBoosterSystem::_inventoryItem)
        .Field("_impactType", &BaseBoosterSystem::_impactType)
        .Field("_needSpentBoosterItem", &BaseBoosterSystem::_needSpentBoosterItem);
}

void BaseBoosterSystem::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_impactSystem, _stabilizationSystem, _items);
}

void BaseBoosterSystem::Init() { _itemInstance = _items->GetInstance(_inventoryItem); }

bool BaseBoosterSystem::IsAvailable() const
{
    // A booster that needs no item is available whatever the count says.
    return !_needSpentBoosterItem || _itemInstance->IsSpendingPossible(SpendAmount);
}

bool BaseBoosterSystem::IsFieldStable() const { return _stabilizationSystem->IsFieldStable(); }

bool BaseBoosterSystem::CanReceiveImpact(const CellComponent& cell) const
{
    return cell.Impacts.CanReceive(_impactType);
}

bool BaseBoosterSystem::CanHarm(const CellComponent& cell) const { return cell.Impacts.CanHarm(_impactType); }

bool BaseBoosterSystem::SetTarget(CellComponent& target)
{
    if (!IsActiveAndEnabled() || !IsValidTarget(target) || !IsFieldStable())
        return false;
    if (!IsAvailable()) {
        Engine::Log::Error("Booster system can't strike due to lack of booster items", this);
        return false;
    }
    StrikingBegin.Raise(target);
    // Must be set before the cells are scheduled: a strike that nobody delays is performed inside
    // ScheduleImpacts, and PerformStrike compares its cell with the target.
    _target = target;
    // Strikes that are over are cleared here, while those still locked stay. A list keeps the
    // remaining ones in place as others come and go.
    std::erase_if(_strikes, [](const auto& strike) { return !strike.IsLocked(); });
    ScheduleImpacts(target, [this](CellComponent& cell, std::shared_ptr<Impact> impact) {
        auto hold = _strikes
                        .emplace_back([this, struck = Engine::Ref(cell), impact = std::move(impact)] {
                            // The cell may have gone while the strike was waiting; then nothing is
                            // hit.
                            if (struck)
                                PerformStrike(*struck, impact);
                        })
                        .Start();
        Striking.Raise(cell, hold);
        // Gives up this function's own hold. Without a listener's lock the strike happens right
        // here.
        hold.Release();
    });
    return true;
}

std::shared_ptr<Impact> BaseBoosterSystem::BeginImpact(CellComponent& cell) const
{
    // The power is negated: the default of 1 is scheduled as -1. The impact is begun now and
    // performed later by PerformStrike.
    auto impact = _impactSystem->ScheduleImpact(cell, -_impactPower, _impactType);
    impact->Begin();
    return impact;
}

bool BaseBoosterSystem::TrySpendItem() const { return !_needSpentBoosterItem || _itemInstance->TrySpend(SpendAmount); }

void BaseBoosterSystem::ShowItemCount() const { _itemInstance->ShowCount(); }

void BaseBoosterSystem::PerformStrike(CellComponent& cell, const std::shared_ptr<Impact>& impact)
{
    // Other cells of the same strike skip this, so one strike costs one item.
    if (_target == &cell)
        TrySpendItem();
    if (impact)
        impact->Perform();
    else if (auto* view = dynamic_cast<CellPresenter*>(cell.GetPresenter().Get()))
        view->TapOnCell();
    ShowItemCount();
    StrikeCompleted.Raise(cell);
    if (_target == &cell)
        Used.Raise();
}

}
