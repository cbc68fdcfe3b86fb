#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"

namespace Morvane::Core {

class Popup;

/// Beside a button that leads out of the game: closes the popup when the player comes back from there.
class ClosePopupOnFocus final : public BaseBehaviour, public IInjectable {
private:
    void InjectDependencies(DependencyContainer& container) override;
    void OnWake() override;
    void OnApplicationFocused(bool isFocused) override;
    void OnClicked() { _allowClosing = true; }

    Engine::Ref<Popup> _popup;
    bool _allowClosing = false;
};

}
