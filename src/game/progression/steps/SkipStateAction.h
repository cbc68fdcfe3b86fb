/*
 * Declares two kinds of data variable, one for a state machine and one for an event id, and the
 * step that fills a variable of each kind. The step's assets say which variables are written.
 */
#pragma once

#include "core/app/di/IInjectable.h"
#include "core/presentation/EventId.h"
#include "core/state/variables/DataVariableAssets.h"
#include "engine/fsm/Fsm.h"
#include "engine/fsm/FsmStep.h"

namespace Morvane::Core {
class DataVariablesManager;
}

namespace Morvane::Game {

class DataVariableFsmAsset final : public Core::DataVariableAssetReference<Engine::Fsm> { };
class DataVariableEventIdAsset final : public Core::DataVariableAssetGeneric<Engine::AssetRef<Core::EventId>> { };

/// Tells the skip button which event leads the machine out of this state.
class SkipStateAction final : public Engine::FsmStep, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<SkipStateAction>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnter() override;

    // Names the variable that receives the machine this step runs in.
    Engine::AssetRef<DataVariableFsmAsset> _fsmAsset;
    Engine::AssetRef<DataVariableEventIdAsset> _eventIdAsset;
    // The value that is written, while _eventIdAsset only says where it goes.
    Engine::AssetRef<Core::EventId> _eventId;

    Engine::Ref<Core::DataVariablesManager> _dataVariablesManager;
};

}
