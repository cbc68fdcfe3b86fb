/*
 * Passes five stages of a popup's life on to events wired in the content. Each stage has its own
 * handler and event, and nothing is stored or changed between them.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "engine/content/WiredEvent.h"

namespace Morvane::Core {

class Popup;

/// Lets the content react to what happens to its popup.
class PopupEventHandler final : public BaseBehaviour, public IInjectable {
public:
    static void Describe(Engine::TypeBuilder<PopupEventHandler>& type);

private:
    void InjectDependencies(DependencyContainer& container) override;
    void OnWake() override;

    // The handlers give the popup's events a member function to call, and do no more than raise.
    void OnShowing() { _onShowingEvent.Raise(); }
    void OnShown() { _onShownEvent.Raise(); }
    void OnHiding() { _onHidingEvent.Raise(); }
    void OnHidden() { _onHiddenEvent.Raise(); }
    void OnDestroying() { _onDestroyingEvent.Raise(); }

    // These events carry no arguments, so a listener learns the stage only from the event it is
    // wired to.
    Engine::WiredEvent<> _onShowingEvent;
    Engine::WiredEvent<> _onShownEvent;
    Engine::WiredEvent<> _onHidingEvent;
    Engine::WiredEvent<> _onHiddenEvent;
    Engine::WiredEvent<> _onDestroyingEvent;

    Engine::Ref<Popup> _popup;
};

}
