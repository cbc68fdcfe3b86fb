#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"

namespace Morvane::Engine {
class Button;
template <class T>
class TypeBuilder;
}

namespace Morvane::Core {

class Popup;

/// Closes the popup of its scene by a button, once that has come to rest. Switched off, it lets the popup stay.
class ClosePopupWithButtonPressed final : public BaseBehaviour, public IInjectable {
public:
    static void Describe(Engine::TypeBuilder<ClosePopupWithButtonPressed>& type);

private:
    void InjectDependencies(DependencyContainer& container) override;
    void OnWake() override;
    void OnClicked();

    Engine::Ref<Engine::Button> _closeButton;

    Engine::Ref<Popup> _popup;
};

}
