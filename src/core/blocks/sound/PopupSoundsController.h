/*
 * Declares a relay from a popup's own events to events that content wires, with one handler for
 * each.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "engine/content/WiredEvent.h"

namespace Morvane::Core {

class Popup;

/// Tells whatever content has wired that its popup comes or goes.
class PopupSoundsController final : public BaseBehaviour, public IInjectable {
public:
    static void Describe(Engine::TypeBuilder<PopupSoundsController>& type);

private:
    void InjectDependencies(DependencyContainer& container) override;
    void OnEnabled() override;

    void OnShowing() { _onShowing.Raise(); }
    void OnHiding() { _onClosing.Raise(); }

    Engine::WiredEvent<> _onShowing;
    // Raised with the popup's Hiding event, so it comes as the popup begins to go.
    Engine::WiredEvent<> _onClosing;

    Engine::Ref<Popup> _popup;
};

}
