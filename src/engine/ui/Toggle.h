#pragma once

#include "engine/Component.h"
#include "engine/Event.h"
#include "engine/content/WiredEvent.h"
#include "engine/ui/PointerEvent.h"

namespace Morvane::Engine {

/// Is on or off; a click changes it.
class Toggle final : public Component, public IPointerTarget {
public:
    static void Describe(TypeBuilder<Toggle>& type);

    /// Also when code has set it.
    Event<bool> Changed;
    /// After the player has changed it.
    WiredEvent<> Clicked;

    bool IsOn() const { return _isOn; }
    void SetOn(bool isOn);
    /// Nobody is told.
    void SetOnSilently(bool isOn);

    bool IsInteractable() const { return _isInteractable; }
    void SetInteractable(bool isInteractable) { _isInteractable = isInteractable; }

private:
    void OnEnabled() override { SetOnSilently(_isOn); }
    void OnPointerClicked(const PointerEvent&) override;

    Ref<SceneObject> _mark; ///< shown while it is on
    Ref<SceneObject> _offMark; ///< shown while it is off
    bool _isOn = false;
    bool _isInteractable = true;
};

}
