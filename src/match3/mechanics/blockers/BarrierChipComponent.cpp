#include "match3/mechanics/blockers/BarrierChipComponent.h"

#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/impact/Impact.h"
#include "match3/mechanics/blockers/SingleStubChip.h"

#include <algorithm>

namespace Morvane::Match3 {

REGISTER_TYPE(BarrierChipComponent);

Engine::Vector3 BarrierChipComponent::FindPosition() const { return GetStubs().front()->GetTransform().GetPosition(); }

/// While it shrinks, one hit may be on its way to a cell that was hit before, but no more.
bool BarrierChipComponent::CanPrepare(const CellComponent&, const Impact&)
{
    return !GetPreparedImpacts().Contains(
        [this](const auto& each) { return std::ranges::find(_lockedCells, each) != _lockedCells.end(); });
}

void BarrierChipComponent::OnHit(SingleStubChip& stub, const ImpactTypeRef&)
{
    if (GetHealth() <= _hitsToShow)
        return;
    _lockedCells.push_back(stub.GetChip().GetCell());
    ++_hitsToShow;
    if (!_shrinking.IsRunning())
        _shrinking = Start(Shrink());
}

/// Each hit is shown by itself, and then takes a cell. The last one takes what is left.
Engine::Routine BarrierChipComponent::Shrink()
{
    for (; _hitsToShow > 0; --_hitsToShow) {
        const auto consumption = ScheduleConsumption(*GetStubs().back());
        Core::DeferredInvocation shown([] { });
        auto hit = shown.Start();
        Impacted.Raise(hit);
        hit.Release();
        co_await Engine::Until([&] { return !shown.IsLocked() && !IsAnyStubHit(); });
        if (GetHealth() == 1 || GetStubs().size() == 1) {
            consumption->Cancel();
            LoseHealth(GetHealth());
            co_return;
        }
        LoseHealth(1);
        ConsumeLastStub(*consumption);
    }
    _lockedCells.clear();
}

}
