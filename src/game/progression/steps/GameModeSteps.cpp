/*
 * Controls what the player can operate while a state machine runs: control modes, a covering
 * controls context, single buttons and the loading screen. Enabling and disabling a mode are
 * separate steps that meet only in a data variable, which carries the mode from one to the other.
 * The context and the loading screen lock are instead held by the step itself and given back in
 * Dispose.
 */
#include "game/progression/steps/GameModeSteps.h"

#include "core/app/controls/GameControlsSystem.h"
#include "core/app/di/DependencyContainer.h"
#include "core/app/screens/LoadingScreenLockHelper.h"
#include "core/presentation/TransformLookupSystem.h"
#include "core/state/variables/DataVariablesManager.h"
#include "core/state/variables/HandedGameMode.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/ui/Button.h"

namespace Morvane::Game {

REGISTER_TYPE(EnableGameModeStateAction);
REGISTER_TYPE(DisableGameModeStateAction);
REGISTER_TYPE(PushContextStateAction);
REGISTER_TYPE(SetButtonInteractableStateAction);
REGISTER_TYPE(UnlockLoadingScreenHidingAction);

void EnableGameModeStateAction::Describe(Engine::TypeBuilder<EnableGameModeStateAction>& type)
{
    type.Field("mode", &EnableGameModeStateAction::_mode)
        .Field("modeVariableAsset", &EnableGameModeStateAction::_modeVariableAsset);
}

void EnableGameModeStateAction::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_gameControlsSystem, _dataVariablesManager);
}

void EnableGameModeStateAction::OnEnter()
{
    const auto variable =
        _dataVariablesManager->GetVariableShared<Core::DataVariableObjectAsset::Value>(_modeVariableAsset);
    // The new mode is enabled while the arguments are worked out, before Put runs, so the variable
    // is handed a mode that is already on.
    Core::HandedGameMode::Put(*variable, _gameControlsSystem->EnableMode(_mode));
    Finish();
}

void DisableGameModeStateAction::Describe(Engine::TypeBuilder<DisableGameModeStateAction>& type)
{
    type.Field("modeVariableAsset", &DisableGameModeStateAction::_modeVariableAsset);
}

void DisableGameModeStateAction::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_dataVariablesManager);
}

void DisableGameModeStateAction::OnEnter()
{
    // The step knows nothing of the mode itself; it ends whatever the variable holds, so it must
    // name the same variable as the step that enabled the mode.
    Core::HandedGameMode::End(
        *_dataVariablesManager->GetVariableShared<Core::DataVariableObjectAsset::Value>(_modeVariableAsset));
    Finish();
}

void PushContextStateAction::Describe(Engine::TypeBuilder<PushContextStateAction>& type)
{
    type.Field("contextName", &PushContextStateAction::_contextName);
}

void PushContextStateAction::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_gameControlsSystem);
}

void PushContextStateAction::OnEnter()
{
    // A step entered a second time still has its earlier context, which goes before the new one is
    // pushed, so one step does not pile up contexts. There is no Finish here: the step stays
    // current and the context remains.
    _contextHandler.Release();
    _contextHandler = _gameControlsSystem->PushContext(std::make_shared<Core::GameControlsContext>(_contextName));
}

void SetButtonInteractableStateAction::Describe(Engine::TypeBuilder<SetButtonInteractableStateAction>& type)
{
    type.Field("buttonId", &SetButtonInteractableStateAction::_buttonId)
        .Field("isInteractable", &SetButtonInteractableStateAction::_isInteractable);
}

void SetButtonInteractableStateAction::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_transformLookupSystem);
}

void SetButtonInteractableStateAction::OnEnter()
{
    Finish();
    // The button is looked up at entry and not at injection, so it must be in the scene under this
    // id, with a Button on the found object, by the time the machine arrives.
    _transformLookupSystem->FindTransform(_buttonId)->GetObject().Get<Engine::Button>()->SetInteractable(
        _isInteractable);
}

void UnlockLoadingScreenHidingAction::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_loadingScreenLockHelper);
}

// The lock is taken at initialisation, long before entry may come; taken in OnEnter it would hold
// nothing back while the earlier steps run.
void UnlockLoadingScreenHidingAction::Init() { _loadingScreenLock = _loadingScreenLockHelper->Lock(); }

void UnlockLoadingScreenHidingAction::OnEnter()
{
    // Arriving here gives the lock back early, through the same path that cleans up when the
    // machine goes.
    Dispose();
    Finish();
}

void UnlockLoadingScreenHidingAction::Dispose()
{
    // This can run on entry and again at disposal, or at disposal alone if the step was never
    // reached, so an empty hold must be passed over.
    if (_loadingScreenLock)
        _loadingScreenLock.Release();
}

}
