#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/controls/GameControlsContext.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInjectable.h"

namespace Morvane::Core {

class GameControlsSystem;

/// Holds one controls mode for a part of the game, and lets others put another one in its place.
class BaseGameControlsModeHandler : public BaseBehaviour, public IInjectable, public IDisposable {
public:
    static void Describe(Engine::TypeBuilder<BaseGameControlsModeHandler>& type);

    void EnableMode() { SwitchMode(_mode); }
    void DisableMode() { _modeHandle.Release(); }
    bool IsModeEnabled() const { return bool(_modeHandle); }
    void OverrideMode(const GameControlsModeRef& mode) { SwitchMode(mode); }
    void ResetOverride() { SwitchMode(_mode); }

    void InjectDependencies(DependencyContainer& container) override;
    void Dispose() override { DisableMode(); }

private:
    void SwitchMode(const GameControlsModeRef& mode);

    GameControlsModeRef _mode;

    Engine::Ref<GameControlsSystem> _controlsSystem;
    Token _modeHandle;
};

/// Enables its mode as long as it is enabled itself.
class GameControlsModeHandler final : public BaseGameControlsModeHandler {
private:
    void OnEnabled() override { EnableMode(); }
    void OnDisabled() override { DisableMode(); }
};

}
