#pragma once

#include "match3/board/impact/ImpactTypeRef.h"

namespace Morvane::Core {
class Hold;
}

namespace Morvane::Match3 {

class ChipComponent;
struct ImpactPriority;

/// Takes part in the impacts of a chip: a special chip, a goal counter, a mechanic, the view.
class IImpactController {
public:
    enum class Answer {
        Continue, ///< the controllers below are asked too
        Exclusive, ///< the walk ends here; see ChipImpacts::TryExecuteNextControllers
    };

    virtual ~IImpactController() = default;

    /// One chip has at most one controller for each value.
    virtual const ImpactPriority& GetPriority() const = 0;
    /// May lock the end of the impact until its own work is done. A chip without health is consumed at that end.
    virtual Answer OnImpact(ChipComponent& chip, const ImpactTypeRef& type, Core::Hold& impactEnd) = 0;
    /// For the controller's owner; chips never call it.
    virtual void Cancel() = 0;
    /// The chip is being disposed.
    virtual void ForceDestroy() = 0;
};

}
