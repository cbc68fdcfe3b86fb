#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "game/progression/steps/SkipStateAction.h"

namespace Morvane::Game {

/// Leads a machine out of the state that has named itself to be skipped; nothing before there was one.
class SkipAction final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<SkipAction>& type);

    void Action();

private:
    void InjectDependencies(Core::DependencyContainer& container) override;

    Engine::AssetRef<DataVariableFsmAsset> _activityFsmAsset;
    Engine::AssetRef<DataVariableEventIdAsset> _eventIdAsset;

    Engine::Ref<Core::DataVariablesManager> _dataVariablesManager;
};

}
