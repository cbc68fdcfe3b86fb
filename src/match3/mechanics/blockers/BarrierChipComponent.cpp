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

void BarrierChipComponent::Describe(Engine::TypeBuilder<BarrierChipComponent>& type)
{
    type.Base<BaseStubHolder>().Field("_secondsBetweenParts", &BarrierChipComponent::_secondsBetweenParts);
}

Engine::Vector3 BarrierChipComponent::FindPosition() const { return GetStubs().front()->GetTransform().GetPosition(); }

void BarrierChipComponent::OnImpactScheduled(CellComponent& cell, Impact& impact)
{
    const auto isLocked = [this](
                              const auto& each) { return std::ranges::find(_lockedCells, each) != _lockedCells.end(); };
    if (_preparedImpacts.CanAdd(cell, impact) && !_preparedImpacts.Contains(isLocked))
        _preparedImpacts.Add(cell, impact);
}

void BarrierChipComponent::OnStubImpacted(SingleStubChip& stub, const ImpactTypeRef&, Core::Hold& impactEnd)
{
    const auto cell = stub.GetChip().GetCell();
    if (!_preparedImpacts.Take(*cell) || GetHealth() <= _hitsToShow)
        return;
    _lockedCells.push_back(cell);
    ++_hitsToShow;
    Impacted.Raise(impactEnd);
    if (!_shrinking.IsRunning())
        _shrinking = Start(Shrink());
}

/// One hit after another. The last one takes what is left.
Engine::Routine BarrierChipComponent::Shrink()
{
    for (; _hitsToShow > 0; --_hitsToShow) {
        co_await Engine::Until([this] { return !IsAnyStubHit(); });
        if (GetHealth() == 1 || GetStubs().size() == 1) {
            LoseHealth(GetHealth());
            co_return;
        }
        LoseHealth(1);
        ConsumeLastStub();
        co_await Engine::Seconds(_secondsBetweenParts);
    }
    _lockedCells.clear();
}

}
