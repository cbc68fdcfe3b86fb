/*
 * Declares a state machine step that, on entry, raises an event obtained from the variables
 * manager.
 */
#pragma once

#include "core/app/di/IInjectable.h"
#include "core/state/variables/DataVariableAssets.h"
#include "engine/fsm/FsmStep.h"

namespace Morvane::Core {

/// A step that raises a shared event and is done.
class RaiseDataEventOnEnterAction final : public Engine::FsmStep, public IInjectable {
public:
    static void Describe(Engine::TypeBuilder<RaiseDataEventOnEnterAction>& type);

private:
    void InjectDependencies(DependencyContainer& container) override;
    void OnEnter() override;

    Engine::AssetRef<DataVariableAssetEvent> _eventAsset;

    // Filled by InjectDependencies from the asset. OnEnter uses it without a check, so it must be
    // set by then.
    Engine::Ref<DataEvent<>> _eventInstance;
};

}
