#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "core/state/variables/DataVariablesManager.h"

namespace Morvane::Core {

/// Raises a shared event when a button or an animation calls `RaiseEvent`.
class DataVariableEventRaiser final : public BaseBehaviour, public IInjectable {
public:
    static void Describe(Engine::TypeBuilder<DataVariableEventRaiser>& type);

    void RaiseEvent();

private:
    void InjectDependencies(DependencyContainer& container) override;

    Engine::AssetRef<DataVariableAssetEvent> _dataVariableEvent;

    Engine::Ref<DataEvent<>> _event;
};

}
