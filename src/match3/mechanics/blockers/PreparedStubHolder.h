#pragma once

#include "match3/mechanics/blockers/BaseStubHolder.h"
#include "match3/mechanics/blockers/PreparedImpacts.h"

namespace Morvane::Match3 {

/// Base of blockers that count one hit of all that were aimed at them together, and each of those that follow, however
/// soon: what a hit shows holds nothing up.
class PreparedStubHolder : public BaseStubHolder {
public:
    void OnImpactScheduled(CellComponent& cell, Impact& impact) final;
    void OnStubImpacted(SingleStubChip& stub, const ImpactTypeRef& type, Core::Hold& impactEnd) final;

protected:
    /// Whether the impact will be a hit when it arrives.
    virtual bool CanPrepare(const CellComponent&, const Impact&) { return true; }
    virtual void OnHit(SingleStubChip& stub, const ImpactTypeRef& type) = 0;
    /// The board can't settle until this is performed or cancelled: no hit keeps it from that.
    std::shared_ptr<Impact> ScheduleConsumption(const SingleStubChip& stub) const override;
    const PreparedImpacts& GetPreparedImpacts() const { return _preparedImpacts; }

    void ShowHit();

private:
    PreparedImpacts _preparedImpacts;
};

}
