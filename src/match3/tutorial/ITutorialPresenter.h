#pragma once

namespace Morvane::Core {
class Hold;
}

namespace Morvane::Match3 {

/// Something that a step of the tutorial shows while it waits. Whoever needs time to come or to go locks the hold.
class ITutorialPresenter {
public:
    virtual ~ITutorialPresenter() = default;

    virtual void OnStarting(Core::Hold& start) = 0;
    virtual void OnFinishing(Core::Hold& finish) = 0;
    /// The player has done what the step waits for; `OnFinishing` follows.
    virtual void OnActionCompleted() { }
};

}
