#pragma once

#include "core/app/BaseBehaviour.h"
#include "match3/board/BoardOrders.h"
#include "match3/board/chip/IImpactController.h"

namespace Morvane::Match3 {

class BaseStubHolder;
class CellComponent;
class Impact;

/// Stands for a larger blocker in one of the cells that it covers. It fills the cell like any chip, and tells the
/// blocker what is aimed at the cell and what hits it.
class SingleStubChip final : public Core::BaseBehaviour, public IImpactController {
public:
    static void Describe(Engine::TypeBuilder<SingleStubChip>& type);

    ChipComponent& GetChip() const;
    /// None until the level is built.
    const Engine::Ref<BaseStubHolder>& GetStubHolder() const { return _stubHolder; }
    void SetStubHolder(Engine::Ref<BaseStubHolder> holder) { _stubHolder = holder; }

private:
    void OnWake() override;

    const ImpactPriority& GetPriority() const override { return _impactPriority; }
    Answer OnImpact(ChipComponent& chip, const ImpactTypeRef& type, Core::Hold& impactEnd) override;
    void Cancel() override { }
    void ForceDestroy() override { }

    void OnCellChanged(ChipComponent& chip, Engine::Ref<CellComponent> previous);
    void OnImpactScheduled(CellComponent& cell, Impact& impact);

    ImpactPriority _impactPriority;

    Engine::Ref<BaseStubHolder> _stubHolder;
};

}
