#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "core/app/scenes/SceneReference.h"

namespace Morvane::Engine {
class Button;
}

namespace Morvane::Core {

class PopupSystem;

/// Closes a popup of another scene by a button, if that popup is open and at rest.
class CloseOpenedPopupWithButtonPressed final : public BaseBehaviour, public IInjectable {
public:
    static void Describe(Engine::TypeBuilder<CloseOpenedPopupWithButtonPressed>& type);

private:
    void InjectDependencies(DependencyContainer& container) override;
    void OnWake() override;
    void OnClicked();

    Engine::Ref<Engine::Button> _closeButton;
    SceneReferenceRef _popupRef;

    Engine::Ref<PopupSystem> _popupSystem;
};

}
