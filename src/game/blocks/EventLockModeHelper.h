/*
 * Holds what a mode needs to last from one event to another: the mode and both event assets as
 * fields, the subscriptions, and the handle. The handle carries the state between the two
 * callbacks.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/controls/GameControlsMode.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/general/Token.h"
#include "core/state/variables/DataVariableAssets.h"
#include "engine/Event.h"

namespace Morvane::Core {
class DataVariablesManager;
class GameControlsSystem;
}

namespace Morvane::Game {

/// Enables a controls mode from one event to another. Once switched off, it listens no more.
class EventLockModeHelper final : public Core::BaseBehaviour, public Core::IInjectable, public Core::IInitable {
public:
    static void Describe(Engine::TypeBuilder<EventLockModeHelper>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    // Enabling it again does not subscribe by itself, as that is done in Init.
    void OnDisabled() override;
    void OnStarted();

    Core::GameControlsModeRef _mode;
    Engine::AssetRef<Core::DataVariableAssetEvent> _startEventAsset;
    Engine::AssetRef<Core::DataVariableAssetEvent> _finishEventAsset;

    Engine::Ref<Core::GameControlsSystem> _gameControlsSystem;
    Engine::Ref<Core::DataVariablesManager> _dataVariablesManager;
    // Kept so that OnDisabled can end them.
    Engine::Subscription _started;
    Engine::Subscription _finished;
    // Also tells OnStarted whether the mode is already held.
    Core::Token _modeHandle;
};

}
