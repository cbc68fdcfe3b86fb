/*
 * Binds a counter to the int variable that its item names. A change reaches UpdatePresenter with
 * both the new and the current value, while a plain refresh passes the current value twice, so a
 * subclass sees no difference to count through.
 */
#include "game/ui/items/BaseCountedItemVariableIntPresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/variables/DataVariablesManager.h"

namespace Morvane::Game {

void BaseCountedItemVariableIntPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_dataVariablesManager);
    // Subclasses resolve their own dependencies in this hook, after the manager is set.
    InjectDependenciesInternal(container);
}

void BaseCountedItemVariableIntPresenter::OnModelAttached()
{
    _dataVariableInstance = _dataVariablesManager->GetVariableShared<int>(GetSourceModel()->GetDataVariableAsset());
    _dataVariableInstance->Changing.Add(
        WhilePresenting(this), &BaseCountedItemVariableIntPresenter::OnVariableChanging);
}

void BaseCountedItemVariableIntPresenter::UpdateModel()
{
    const int value = _dataVariableInstance->GetValue();
    UpdatePresenter(value, value);
}

}
