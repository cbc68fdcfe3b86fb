#pragma once

#include "core/app/BaseScriptableObject.h"
#include "core/state/variables/DataVariable.h"
#include "engine/SceneObject.h"

#include <memory>
#include <string>

namespace Morvane::Engine {
template <class T>
class TypeBuilder;
}

namespace Morvane::Core {

/// Names a variable that designers share between objects, and knows its first value.
class DataVariableAssetBase : public BaseScriptableObject {
public:
    /// A DataVariable of the asset's type.
    virtual std::shared_ptr<Engine::Object> CreateVariable() const = 0;
};

/// An asset for one type of value: deriving from this is all that a new type needs.
template <class T>
class DataVariableAssetGeneric : public DataVariableAssetBase {
public:
    using Value = T;

    static void Describe(Engine::TypeBuilder<DataVariableAssetGeneric>& type)
    {
        type.Field("m_default", &DataVariableAssetGeneric::_default);
    }

    std::shared_ptr<Engine::Object> CreateVariable() const override
    {
        return std::make_shared<DataVariable<T>>(_default);
    }

private:
    T _default {};
};

class DataVariableAssetBool final : public DataVariableAssetGeneric<bool> { };
class DataVariableAssetInt final : public DataVariableAssetGeneric<int> { };
class DataVariableAssetFloat final : public DataVariableAssetGeneric<float> { };
class DataVariableAssetDouble final : public DataVariableAssetGeneric<double> { };
class DataVariableAssetString final : public DataVariableAssetGeneric<std::string> { };

/// Starts with none, since nothing in a scene can stand in an asset.
template <class T>
class DataVariableAssetReference : public DataVariableAssetBase {
public:
    using Value = Engine::Ref<T>;

    std::shared_ptr<Engine::Object> CreateVariable() const override { return std::make_shared<DataVariable<Value>>(); }
};

class DataVariableAssetSceneObject final : public DataVariableAssetReference<Engine::SceneObject> { };

/// For an object that the variable keeps alive, such as the handle of a controls mode.
class DataVariableObjectAsset final : public DataVariableAssetBase {
public:
    using Value = std::shared_ptr<Engine::Object>;

    std::shared_ptr<Engine::Object> CreateVariable() const override { return std::make_shared<DataVariable<Value>>(); }
};

/// The default is text, since content has no numbers of that size.
class DataVariableAssetBigInteger final : public DataVariableAssetBase {
public:
    static void Describe(Engine::TypeBuilder<DataVariableAssetBigInteger>& type);

    std::shared_ptr<Engine::Object> CreateVariable() const override;

private:
    std::string _default = "0";
};

/// Names an event that designers share between objects.
class DataVariableAssetEvent final : public Engine::Asset { };

}
