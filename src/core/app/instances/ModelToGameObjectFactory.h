#pragma once

#include "core/app/instances/BaseModelFactory.h"
#include "core/state/serialized/TypeReference.h"
#include "engine/content/FieldValue.h"

#include <algorithm>

namespace Morvane::Core {

/// One template for each of certain assets. A factory of the game derives from this for its kind of asset.
template <class TModel>
class ModelRefToGameObjectFactory : public BaseModelFactory {
public:
    struct Entry {
        static void Describe(Engine::TypeBuilder<Entry>& type)
        {
            type.Field("Key", &Entry::Key).Field("Value", &Entry::Value);
        }

        Engine::AssetRef<TModel> Key;
        Engine::Ref<Engine::SceneObject> Value;
    };

    template <class Factory>
    static void Describe(Engine::TypeBuilder<Factory>& type)
    {
        type.Field("_valueMap", &ModelRefToGameObjectFactory::_valueMap);
    }

    Engine::Ref<Engine::SceneObject> Create(Engine::Object& model, Instantiator& instantiator,
        Engine::SceneObject* parent = nullptr, Engine::Vector3 position = {}) const override
    {
        const auto found = std::ranges::find_if(
            _valueMap, [&](const Entry& each) { return each.Key && each.Key->GetIdentity() == model.GetIdentity(); });
        if (found == _valueMap.end() || !found->Value)
            return {};
        return instantiator.Instantiate(*found->Value, position, parent);
    }

private:
    std::vector<Entry> _valueMap;
};

/// One template for each class of models: that of the model's own class, else that of its nearest base, else the
/// default. An entry without a template means no view.
template <class TModel>
class ModelSubclassToGameObjectFactory : public BaseModelFactory {
public:
    struct Entry {
        static void Describe(Engine::TypeBuilder<Entry>& type)
        {
            type.Field("Key", &Entry::Key).Field("Value", &Entry::Value);
        }

        TypeReference<TModel> Key;
        Engine::Ref<Engine::SceneObject> Value;
    };

    template <class Factory>
    static void Describe(Engine::TypeBuilder<Factory>& type)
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

private:
    Engine::Ref<Engine::SceneObject> Choose(const Engine::Object& model) const
    {
        const Entry* nearest = nullptr;
        for (const auto& entry : _valueMap) {
            const auto* type = entry.Key.GetType();
            if (type && type->IsInstance(model) && (!nearest || DerivesFrom(*type, *nearest->Key.GetType())))
                nearest = &entry;
        }
        return nearest ? nearest->Value : _default;
    }
    static bool DerivesFrom(const Engine::Type& type, const Engine::Type& base)
    {
        const auto sample = type.Create();
        return sample && &type != &base && base.IsInstance(*sample);
    }

    Engine::Ref<Engine::SceneObject> _default;
    std::vector<Entry> _valueMap;
};

}
