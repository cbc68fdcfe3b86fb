/*
 * Finds a shared variable at injection and, on disposal, ends the game mode through it. The
 * variable is kept and not its content, so a mode put there after injection is covered as well.
 */
#include "game/ui/quests/DisposeMetaModeHandle.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/variables/DataVariablesManager.h"
#include "core/state/variables/HandedGameMode.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(DisposeMetaModeHandle);

void DisposeMetaModeHandle::Describe(Engine::TypeBuilder<DisposeMetaModeHandle>& type)
{
    type.Field("_handleVar", &DisposeMetaModeHandle::_handleVar);
}

void DisposeMetaModeHandle::InjectDependencies(Core::DependencyContainer& container)
{
    _handle = container.Resolve<Core::DataVariablesManager>()->GetVariableShared<Core::DataVariableObjectAsset::Value>(
        _handleVar);
}

void DisposeMetaModeHandle::Dispose()
{
    if (_handle)
        Core::HandedGameMode::End(*_handle);
}

}
