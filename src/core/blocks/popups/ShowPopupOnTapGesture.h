#pragma once

#include "core/presentation/popups/BasePopupOpener.h"

namespace Morvane::Engine {
class TapGesture;
enum class GestureState;
}

namespace Morvane::Core {

/// Opens a popup when its object is tapped. A finger that does something else goes on to the camera.
class ShowPopupOnTapGesture final : public BasePopupOpener {
private:
    void OnEnabled() override;

    void OnStateChanged(Engine::GestureState state);

    Engine::Ref<Engine::TapGesture> _tapGesture;
};

}
