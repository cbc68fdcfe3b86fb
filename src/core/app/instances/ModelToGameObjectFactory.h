#pragma once

#include "core/app/instances/BaseModelFactory.h"
#include "core/state/serialized/TypeReference.h"
#include "core/util/KeyValueList.h"
#include "core/util/TypeHierarchy.h"

namespace Morvane::Core {

/// One template for each of certain assets. A factory of the game derives from this for its kind of asset.
template <class TModel>
class ModelRefToGameObjectFactory : public BaseModelFactory {
public:
    static void Describe(Engine::TypeBuilder<ModelRefToGameObjectFactory>& type)
    {
        type.Field("_valueMap", &ModelRefToGameObjectFactory::_valueMap);
    }

    Engine::Ref<Engine::SceneObject> Create(Engine::Object& model, Instantiator& instantiator,
        Engine::SceneObject* parent = nullptr, Engine::Vector3 position = {}) const override
    {
        const auto* source = _valueMap.Find(dynamic_cast<const TModel*>(&model));
        if (!source || !*source)
            return {};
        return instantiator.Instantiate(**source, position, parent);
    }

private:
    KeyValueList<Engine::AssetRef<TModel>, Engine::Ref<Engine::SceneObject>> _valueMap;
};

/// One template for each class of models: that of the model's own class, else that of its nearest base, else the
/// default. An entry without a template means no view.
template <class TModel>
class ModelSubclassToGameObjectFactory : public BaseModelFactory {
public:
    static void Describe(Engine::TypeBuilder<ModelSubclassToGameObjectFactory>& type)
    {
        type.Field("_default", &ModelSubclassToGameObjectFactory::_default)
            .Field("_valueMap", &ModelSubclassToGameObjectFactory::_valueMap);
    }

    Engine::Ref<Engine::SceneObject> Create(Engine::Object& model, Instantiator& instantiator,
        Engine::SceneObject* parent = nullptr, Engine::Vector3 position = {}) const override
    {
        const auto source = Choose(model);
        if (!source)
            return {};
        return instantiator.Instantiate(*source, position, parent);
    }

protected:
    Engine::Ref<Engine::SceneObject> Choose(const Engine::Object& model) const
    {
        for (const auto* type : EnumerateTypeHierarchy(typeid(model)))
            for (const auto& [reference, source] : _valueMap)
                if (reference.GetType() && reference.GetType()->Info == *type)
                    return source;
        return _default;
    }

private:
    Engine::Ref<Engine::SceneObject> _default;
    KeyValueList<TypeReference<TModel>, Engine::Ref<Engine::SceneObject>> _valueMap;
};

}
