#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/DependencyContainer.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/state/State.h"
#include "core/state/saves/SaveGroup.h"
#include "core/state/variables/DataVariablesManager.h"

namespace Morvane::Core {

/// Saves a shared variable in the save group of its context, under the GUID of the variable's asset. In a save that
/// lacks it, it reads as the type's default, not as the asset's: give such assets no other.
template <class Asset>
class DataVariableSerializer : public BaseBehaviour, public IInjectable, public IInitable, public ISynchronizable {
public:
    static void Describe(Engine::TypeBuilder<DataVariableSerializer>& type)
    {
        type.Field("_variableAsset", &DataVariableSerializer::_variableAsset);
    }

private:
    using Value = typename Asset::Value;

    void InjectDependencies(DependencyContainer& container) override
    {
        container.Resolve(_saveGroup, _dataVariablesManager);
    }
    void Init() override { _saveGroup->RegisterSynchronizable(_variableAsset->GetGuid(), *this); }
    void Sync(State& state) override
    {
        const auto variable = _dataVariablesManager->template GetVariableShared<Value>(_variableAsset);
        Value value = variable->GetValue();
        state.Sync("syncedVariable", value, Value());
        variable->SetValue(value);
    }

    Engine::AssetRef<Asset> _variableAsset;

    Engine::Ref<SaveGroup> _saveGroup;
    Engine::Ref<DataVariablesManager> _dataVariablesManager;
};

class DataVariableSynchronizerSharedBool final : public DataVariableSerializer<DataVariableAssetBool> { };
class DataVariableSynchronizerSharedInt final : public DataVariableSerializer<DataVariableAssetInt> { };
class DataVariableSynchronizerSharedFloat final : public DataVariableSerializer<DataVariableAssetFloat> { };
class DataVariableSynchronizerSharedString final : public DataVariableSerializer<DataVariableAssetString> { };

}
