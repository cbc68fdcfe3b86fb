/*
 * Declares steps that govern controls, buttons and the loading screen, and shows by their
 * interfaces how long each effect lives. A step that is also disposable keeps its effect in a
 * member and ends it with the machine. The mode steps have no such member: they leave the mode in
 * a shared variable, where it outlives them until another step ends or replaces it.
 */
#pragma once

#include "core/app/controls/GameControlsMode.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/general/Token.h"
#include "core/app/invocation/DeferredInvocation.h"
#include "core/state/items/TransformLookupId.h"
#include "core/state/variables/DataVariableAssets.h"
#include "engine/fsm/FsmStep.h"

#include <string>

namespace Morvane::Core {
class DataVariablesManager;
class GameControlsSystem;
class LoadingScreenLockHelper;
class TransformLookupSystem;
}

namespace Morvane::Game {

/// Puts a controls mode in the place of the one in the variable. It stays when the machine ends.
class EnableGameModeStateAction final : public Engine::FsmStep, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<EnableGameModeStateAction>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnter() override;

    // The mode to enable; what comes of enabling it goes into the variable and is not kept in the
    // step.
    Core::GameControlsModeRef _mode;
    // This names the place where the mode is kept. Two enabling steps with the same asset replace
    // each other's mode; with different assets their modes are kept apart.
    Engine::AssetRef<Core::DataVariableObjectAsset> _modeVariableAsset;

    Engine::Ref<Core::GameControlsSystem> _gameControlsSystem;
    Engine::Ref<Core::DataVariablesManager> _dataVariablesManager;
};

/// Ends the controls mode in the variable.
class DisableGameModeStateAction final : public Engine::FsmStep, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<DisableGameModeStateAction>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnter() override;

    // Has to be the asset that the enabling step used, as it is the only link between the two.
    Engine::AssetRef<Core::DataVariableObjectAsset> _modeVariableAsset;

    Engine::Ref<Core::DataVariablesManager> _dataVariablesManager;
};

/// Lays empty game controls over all others until the machine goes. It never finishes.
class PushContextStateAction final : public Engine::FsmStep, public Core::IInjectable, public Core::IDisposable {
public:
    static void Describe(Engine::TypeBuilder<PushContextStateAction>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnter() override;
    // The context ends here, and not in a Finish, because the step stays current once entered.
    void Dispose() override { _contextHandler.Release(); }

    std::string _contextName;

    Engine::Ref<Core::GameControlsSystem> _gameControlsSystem;
    // Keeps the pushed context in place; it is released on a new entry and on disposal.
    Core::Token _contextHandler;
};

/// Lets a button be pressed, or not.
class SetButtonInteractableStateAction final : public Engine::FsmStep, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<SetButtonInteractableStateAction>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnter() override;

    Engine::AssetRef<Core::TransformLookupId> _buttonId;
    // False unless set in the data, so a step left at its default blocks the button.
    bool _isInteractable = false;

    Engine::Ref<Core::TransformLookupSystem> _transformLookupSystem;
};

/// Keeps the loading screen up until the machine comes to this step.
class UnlockLoadingScreenHidingAction final : public Engine::FsmStep,
                                              public Core::IInjectable,
                                              public Core::IInitable,
                                              public Core::IDisposable {
private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    // Takes the lock. Injection has to come first, since the helper is used here.
    void Init() override;
    void OnEnter() override;
    // Also called from OnEnter, so it must bear being run more than once.
    void Dispose() override;

    Engine::Ref<Core::LoadingScreenLockHelper> _loadingScreenLockHelper;
    // Filled from Init until entry or disposal, whichever comes first.
    Core::Hold _loadingScreenLock;
};

}
