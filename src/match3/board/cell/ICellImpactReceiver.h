#pragma once

#include "match3/board/impact/ImpactTypeRef.h"

namespace Morvane::Match3 {

class Impact;

/// Something in a cell that takes impacts: each chip of its stack, and the layers below and above them.
class ICellImpactReceiver {
public:
    virtual ~ICellImpactReceiver() = default;

    /// Receivers are asked in ascending order: chips are 0, cell layers 1.
    virtual int GetPriority() const = 0;
    /// What it can still absorb.
    virtual int GetHealth() const = 0;
    virtual bool CanReceive(int impactValue, const ImpactTypeRef& type) const = 0;
    /// Whether it would suffer from the kind: some let pass what they receive.
    virtual bool CanBeHarmed(const ImpactTypeRef& type) const { return CanReceive(1, type); }
    /// The next receivers see the changed value.
    virtual void Receive(int& impactValue, const ImpactTypeRef& type) = 0;

    /// Told before the listeners of the cell's events of the same name, also for what waits already when the receiver
    /// comes into the cell or goes.
    virtual void OnImpactScheduled(Impact& /*impact*/) { }
    virtual void OnImpactCancelled(Impact& /*impact*/) { }
};

}
