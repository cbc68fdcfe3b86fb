#pragma once

#include "game/progression/tutorial/BaseMetaTutorialAction.h"

namespace Morvane::Core {
class Popup;
class PopupSystem;
}

namespace Morvane::Engine {
class Button;
class TapGesture;
}

namespace Morvane::Game {

/// Lasts until the player touches the screen, wherever that is.
class MetaWaitForInputAction final : public MetaTutorialAction<MetaWaitForInputAsset> {
private:
    void OnEnterInternal() override;
};

class WaitForButtonPressAction final : public MetaTutorialAction<MetaWaitForButtonPressAsset> {
private:
    Targets GetInputTargets() const override;
    void OnPreEnterInternal() override;
    void OnEnterInternal() override;

    Engine::Ref<Engine::Button> _button;
};

/// Lasts until the player taps an object. A tap that comes too early, meant for something else, doesn't count.
class WaitForTapGestureAction final : public MetaTutorialAction<WaitForTapGestureAsset> {
public:
    static void Describe(Engine::TypeBuilder<WaitForTapGestureAction>& type);

private:
    Targets GetInputTargets() const override;
    void OnPreEnterInternal() override;
    void OnEnterInternal() override;
    void OnExitInternal() override;
    Engine::Routine WaitForTap();

    float _tapDelay = 0.5f; ///< in seconds

    Engine::Ref<Engine::TapGesture> _tapGesture;
    Engine::RoutineHandle _waiting;
};

class WaitForEventAction final : public MetaTutorialAction<WaitForEventAsset> {
private:
    void OnEnterInternal() override;
    void OnExitInternal() override { _eventHandler.End(); }

    Engine::Subscription _eventHandler;
};

/// Lasts until the player starts a quest in the open quest popup, or closes the popup.
class LockQuestButtonStateAction final : public MetaTutorialAction<LockQuestButtonStateAsset> {
private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    Targets GetInputTargets() const override;
    void OnPreEnterInternal() override;
    void OnEnterInternal() override;

    Engine::Ref<Core::PopupSystem> _popupSystem;
    Engine::Ref<Core::Popup> _questPopup;
    Engine::Ref<Engine::Button> _questButton;
};

}
