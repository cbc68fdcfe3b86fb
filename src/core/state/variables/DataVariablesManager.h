#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/InstanceId.h"
#include "core/state/variables/DataVariableAssets.h"
#include "engine/OrderedMap.h"

#include <memory>
#include <string>

namespace Morvane::Core {

/// Keeps the live variables and events behind their assets, for the whole run: one for everybody, or one for each
/// instance id. Everything here gives none for a missing asset, or when the asset stands for another type.
class DataVariablesManager final : public BaseBehaviour {
public:
    template <class T>
    Engine::Ref<DataVariable<T>> GetVariableShared(const Engine::AssetRef<DataVariableAssetBase>& asset)
    {
        return GetVariable<T>(&_shared, asset);
    }
    template <class T>
    Engine::Ref<DataVariable<T>> GetVariableInstanced(
        const Engine::Ref<InstanceId>& instanceId, const Engine::AssetRef<DataVariableAssetBase>& asset)
    {
        return GetVariable<T>(asset ? FindInstance(instanceId) : nullptr, asset);
    }

    template <class... Args>
    Engine::Ref<DataEvent<Args...>> GetEventShared(const Engine::AssetRef<DataVariableAssetEvent>& asset)
    {
        return GetEvent<Args...>(&_shared, asset);
    }
    template <class... Args>
    Engine::Ref<DataEvent<Args...>> GetEventInstanced(
        const Engine::Ref<InstanceId>& instanceId, const Engine::AssetRef<DataVariableAssetEvent>& asset)
    {
        return GetEvent<Args...>(asset ? FindInstance(instanceId) : nullptr, asset);
    }

private:
    using Objects = Engine::OrderedMap<Engine::AssetRef<Engine::Asset>, std::shared_ptr<Engine::Object>>;

    /// None without an id text.
    Objects* FindInstance(const Engine::Ref<InstanceId>& instanceId);

    template <class T>
    static Engine::Ref<DataVariable<T>> GetVariable(
        Objects* objects, const Engine::AssetRef<DataVariableAssetBase>& asset)
    {
        return GetOrMake<DataVariable<T>>(objects, asset, [&] { return asset->CreateVariable(); });
    }
    template <class... Args>
    static Engine::Ref<DataEvent<Args...>> GetEvent(
        Objects* objects, const Engine::AssetRef<DataVariableAssetEvent>& asset)
    {
        return GetOrMake<DataEvent<Args...>>(objects, asset, [] { return std::make_shared<DataEvent<Args...>>(); });
    }

    /// What is made with another type is not kept.
    template <class T, class Make>
    static Engine::Ref<T> GetOrMake(Objects* objects, const Engine::AssetRef<Engine::Asset>& asset, const Make& make)
    {
        if (!objects || !asset)
            return {};
        if (const auto* found = objects->Find(asset))
            return dynamic_cast<T*>(found->get());
        const std::shared_ptr<Engine::Object> made = make();
        T* object = dynamic_cast<T*>(made.get());
        if (object)
            objects->Add(asset, made);
        return object;
    }

    Objects _shared;
    Engine::OrderedMap<std::string, Objects> _instances;
};

}
