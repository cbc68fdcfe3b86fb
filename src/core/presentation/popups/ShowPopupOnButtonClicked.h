#pragma once

#include "core/presentation/popups/BasePopupOpener.h"

namespace Morvane::Engine {
class Button;
}

namespace Morvane::Core {

/// Opens a popup when its button is clicked. A button that has something to tell the popup derives from this.
class ShowPopupOnButtonClicked : public BasePopupOpener {
public:
    static void Describe(Engine::TypeBuilder<ShowPopupOnButtonClicked>& type);

protected:
    void OnEnabled() override;
    virtual void OnButtonClicked() { ShowPopup(); }

private:
    Engine::Ref<Engine::Button> _button;
};

}
