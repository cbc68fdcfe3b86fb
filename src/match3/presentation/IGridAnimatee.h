#pragma once

#include "core/app/invocation/DeferredInvocation.h"
#include "core/presentation/animation/SimpleAnimationType.h"

namespace Morvane::Match3 {

/// In which order those at one place take part.
enum class GridAnimateePriority {
    Default = 0,
    CellPresenter = 1,
    CellContentPresenter = 2,
    ChipViewContentPresenter = 3,
};

/// Something that appears and goes with the board. See GridAnimator.
class IGridAnimatee {
public:
    virtual ~IGridAnimatee() = default;

    virtual GridAnimateePriority GetPriority() const = 0;
    /// To how it is before the board first appears.
    virtual void SetupGridAnimatee() = 0;
    /// Shows or hides it. The board waits for whoever locks the end.
    virtual void PlayGridAnimation(Core::SimpleAnimationType type, const Core::Hold& end) = 0;
    virtual void StopAllAnimations() = 0;
    /// In seconds; 0 when it is not known.
    virtual float GetAnimationDuration(Core::SimpleAnimationType type) const = 0;
};

}
