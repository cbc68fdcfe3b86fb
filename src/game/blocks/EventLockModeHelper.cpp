/*
 * Ties a controls mode to two events: the first takes a handle for it and the second releases that
 * handle. Injection comes first, then Init subscribes, and OnDisabled ends both subscriptions.
 */
#include "game/blocks/EventLockModeHelper.h"

#include "core/app/controls/GameControlsSystem.h"
#include "core/app/di/DependencyContainer.h"
#include "core/state/variables/DataVariablesManager.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(EventLockModeHelper);

void EventLockModeHelper::Describe(Engine::TypeBuilder<EventLockModeHelper>& type)
{
    type.Field("_mode", &EventLockModeHelper::_mode)
        .Field("_startEventAsset", &EventLockModeHelper::_startEventAsset)
        .Field("_finishEventAsset", &EventLockModeHelper::_finishEventAsset);
}

void EventLockModeHelper::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_gameControlsSystem, _dataVariablesManager);
}

void EventLockModeHelper::Init()
{
    // The lambdas hold a bare pointer to this component, so they must not outlive it.
    _started = _dataVariablesManager->GetEventShared(_startEventAsset)->Add([this] { OnStarted(); });
    _finished = _dataVariablesManager->GetEventShared(_finishEventAsset)->Add([this] { _modeHandle.Release(); });
}

void EventLockModeHelper::OnDisabled()
{
    _started.End();
    _finished.End();
}

void EventLockModeHelper::OnStarted()
{
    // A start that is repeated while the handle is held takes no second one, so a single finish is
    // enough.
    if (!_modeHandle)
        _modeHandle = _gameControlsSystem->EnableMode(_mode);
}

}
