#include "core/state/items/LivesUpdateSystem.h"

#include "core/state/items/InstanceContainers.h"
#include "core/state/items/LivesInstance.h"
#include "core/state/variables/DataVariablesManager.h"
#include "engine/TypeBuilder.h"

#include <algorithm>

namespace Morvane::Core {

REGISTER_TYPE(LivesUpdateSystem);

void LivesUpdateSystem::InjectDependencies(DependencyContainer& container)
{
    _lives = container.Resolve<Lives>();
    _countedItemInstanceContainer = container.Resolve<CountedItemInstanceContainer>();
    _dataVariablesManager = container.Resolve<DataVariablesManager>();
}

void LivesUpdateSystem::Init() { _livesInstance = _countedItemInstanceContainer->GetInstance<LivesInstance>(_lives); }

void LivesUpdateSystem::OnUpdate()
{
    const int before = _livesInstance->GetCount();
    _livesInstance->UpdateRestoration();
    // Others may be flying to the counter, which adds them when they arrive.
    if (const int restored = _livesInstance->GetCount() - before; restored > 0)
        if (const auto shown = _dataVariablesManager->GetVariableShared<int>(_lives->GetDataVariableAsset()))
            shown->SetValue(std::min(shown->GetValue() + restored, _livesInstance->GetCount()));
}

}
