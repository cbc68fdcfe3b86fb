#pragma once

namespace Morvane::Core {
class Hold;
}

namespace Morvane::Match3 {

class ChipComponent;
class RequirementInstance;

/// Brings a consumed chip, or something in its place, to the goal on the screen.
class IRequirementProjectile {
public:
    virtual ~IRequirementProjectile() = default;

    /// Lock `impactEnd` to keep the chip on the board until it takes off, and `counting` to keep the goal from counting
    /// it until it has landed.
    virtual void Activate(
        ChipComponent& chip, Core::Hold& impactEnd, RequirementInstance& goal, Core::Hold& counting) = 0;
};

}
