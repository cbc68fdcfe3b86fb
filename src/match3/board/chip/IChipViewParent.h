#pragma once

namespace Morvane::Match3 {

class IChipPresenter;

/// Draws parts of a chip's view as part of the view of the chip around it. Sits on the chip's object.
class IChipViewParent {
public:
    virtual ~IChipViewParent() = default;

    virtual void OnViewAttached(IChipPresenter& view) = 0;
    virtual void OnViewDetached(IChipPresenter& view) = 0;
    virtual void CheckParentingBeforeMove() = 0;
};

}
