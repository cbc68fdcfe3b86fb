#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"

namespace Morvane::Core {
class Popup;
class PopupSystem;
}

namespace Morvane::Game {

/// Closes all popups whenever a button or an animation asks for it.
class ClosePopupsAction final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<ClosePopupsAction>& type);

    void ClosePopups();

private:
    void InjectDependencies(Core::DependencyContainer& container) override;

    Engine::Ref<Core::PopupSystem> _popupSystem;
};

/// Closes the popup in which it stands, whenever something there asks for it.
class CloseInjectedPopupAction final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<CloseInjectedPopupAction>& type);

    void ClosePopup();

private:
    void InjectDependencies(Core::DependencyContainer& container) override;

    Engine::Ref<Core::Popup> _popup;
};

}
