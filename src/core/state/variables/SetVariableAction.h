/*
 * Lets content write a preset value into a data variable through a callable operation. The
 * container first supplies the manager, then Init asks it for the runtime variable and keeps that
 * reference, and each later Set writes through it. Injection must come before Init, since the
 * lookup goes through the manager. The template carries all the logic, while the final classes
 * only pick the asset type, from which the value type follows.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/DependencyContainer.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/state/variables/DataVariablesManager.h"

namespace Morvane::Core {

/// Sets a variable to a value of the content when a button or an animation calls `Set`: the shared one, or that of an
/// instance.
template <class Asset>
class SetVariableActionBase : public BaseBehaviour, public IInjectable, public IInitable {
public:
    static void Describe(Engine::TypeBuilder<SetVariableActionBase>& type)
    {
        type.Field("_instanceId", &SetVariableActionBase::_instanceId)
            .Field("_variable", &SetVariableActionBase::_variable)
            .Field("_value", &SetVariableActionBase::_value)
            .Operation("Set", &SetVariableActionBase::Set);
    }

    /// Nothing without a variable.
    virtual void Set()
    {
        // A call that comes before Init also ends here without effect.
        if (_runtimeVariable)
            _runtimeVariable->SetValue(_value);
    }

private:
    using Value = typename Asset::Value;

    void InjectDependencies(DependencyContainer& container) override { container.Resolve(_manager); }
    void Init() override
    {
        // The target is looked up once, so an instance id or variable assigned later does not
        // change where Set writes.
        _runtimeVariable = _instanceId ? _manager->template GetVariableInstanced<Value>(_instanceId, _variable)
                                       : _manager->template GetVariableShared<Value>(_variable);
    }

    Engine::Ref<InstanceId> _instanceId;
    Engine::AssetRef<Asset> _variable;
    // Value-initialised, so that an arithmetic type starts at zero.
    Value _value {};

    Engine::Ref<DataVariablesManager> _manager;
    Engine::Ref<DataVariable<Value>> _runtimeVariable;
};

class SetVariableActionBool final : public SetVariableActionBase<DataVariableAssetBool> { };
class SetVariableActionInt final : public SetVariableActionBase<DataVariableAssetInt> { };
class SetVariableActionFloat final : public SetVariableActionBase<DataVariableAssetFloat> { };
class SetVariableActionDouble final : public SetVariableActionBase<DataVariableAssetDouble> { };
class SetVariableActionString final : public SetVariableActionBase<DataVariableAssetString> { };
class SetVariableActionSceneObject final : public SetVariableActionBase<DataVariableAssetSceneObject> { };

}
