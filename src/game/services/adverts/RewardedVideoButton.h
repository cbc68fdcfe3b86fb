#pragma once

#include "core/app/BaseBehaviour.h"

namespace Morvane::Engine {
class Button;
}

namespace Morvane::Game {

/// Offers something for watching a video, once each time it is shown. What the click does is its popup's business.
class RewardedVideoButton : public Core::BaseBehaviour {
public:
    void Show();
    /// One that was pressed already has nothing more to hide.
    void Hide();
    /// It turns pale.
    void DisableButton() { SetInteractable(false); }

protected:
    void PlayHiding();

private:
    void OnEnabled() override;

    Engine::Button& GetButton() const;
    void SetInteractable(bool isInteractable);
};

}
