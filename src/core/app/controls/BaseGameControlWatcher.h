/*
 * Lets a derived component follow the lock state of one game control, either by asking for it or
 * through its override of OnGameControlStateChanged.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/controls/GameControl.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"

namespace Morvane::Core {

class GameControlsSystem;

/// Hears of every change of one control's state.
class BaseGameControlWatcher : public BaseBehaviour, public IInitable, public IInjectable {
public:
    static void Describe(Engine::TypeBuilder<BaseGameControlWatcher>& type);

    GameControl::State GetCurrentState() const;

    void InjectDependencies(DependencyContainer& container) override;
    void Init() override;

protected:
    virtual void OnGameControlStateChanged(GameControl::State newState) = 0;

private:
    // Init subscribes to the control set at that time; changing the field later would move
    // GetCurrentState but not the subscription.
    GameControlRef _gameControl;

    Engine::Ref<GameControlsSystem> _gameControlsSystem;
};

}
