#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/controls/GameControlsContext.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/general/EventDictionary.h"
#include "engine/OrderedSet.h"

#include <memory>
#include <string>
#include <vector>

namespace Morvane::Core {

class DebugStatesSystem;

/// Says whether a control may be used now. The latest of its contexts decides: a popup that pushes one of its own locks
/// everything beneath it until its modes unlock something.
class GameControlsSystem final : public BaseBehaviour, public IInjectable, public IInitable, public IDisposable {
public:
    using StateHandler = Engine::Handler<GameControl::State>;

    GameControl::State GetControlState(const GameControlRef& control) const;
    bool IsControlInState(const GameControlRef& control, GameControl::State state) const
    {
        return GetControlState(control) == state;
    }
    /// Called inside whatever changes the control's state, not when it is added.
    void AddGameControlStateChangeHandler(const GameControlRef& control, StateHandler handler);

    GameControlsContext& GetActiveContext() const;
    /// The lowest one, whatever popups or tutorials have put on top.
    GameControlsContext& GetDefaultContext() const;
    /// These act on the default context: a scene's modes must not go with the popup that happens to lie over it.
    bool IsModeEnabled(const GameControlsModeRef& mode) const { return GetDefaultContext().IsModeEnabled(mode); }
    Token EnableMode(const GameControlsModeRef& mode) { return GetDefaultContext().EnableMode(mode); }
    void SwitchMode(Token& held, const GameControlsModeRef& mode) { GetDefaultContext().SwitchMode(held, mode); }

    /// Active until its token goes or another one is pushed.
    Token PushContext(std::shared_ptr<GameControlsContext> context);

    void DrawDebugState(std::string& text);

    void InjectDependencies(DependencyContainer& container) override;
    void Init() override;
    void Dispose() override;

private:
    void OnEnabled() override;
    void OnDisabled() override;

    void Activate(GameControlsContext& context);
    void RemoveContext(const GameControlsContext& context);
    void OnGameControlStateChanged(const GameControlRef& control, GameControl::State state);
    /// The names of the enabled modes that reach each control in its present state: "Play | Tutorial".
    Engine::OrderedMap<GameControlRef, std::string> CollectModeNames() const;

    Engine::Ref<DebugStatesSystem> _debugStatesSystem;
    std::vector<std::shared_ptr<GameControlsContext>> _contexts;
    Engine::OrderedSet<GameControlRef> _unlockedControls;
    EventDictionary<GameControlRef, GameControl::State> _stateChanged;
};

}
