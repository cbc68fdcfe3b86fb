#pragma once

#include "match3/tutorial/BaseWaitingTutorialAction.h"

namespace Morvane::Engine {
class Button;
}

namespace Morvane::Match3 {

/// Waits until a button is pressed. Which one, says the derived class.
class WaitForButtonPressActionBase : public WaitingTutorialAction<WaitForButtonPressAsset> {
protected:
    void OnEnterInternal() override;

    virtual Engine::Ref<Engine::Button> GetButton() const = 0;
};

}
