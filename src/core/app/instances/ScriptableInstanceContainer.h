#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/DependencyContainer.h"
#include "core/app/di/IInjectable.h"
#include "core/app/di/Instantiator.h"
#include "core/app/instances/IInstanceFactory.h"
#include "engine/OrderedMap.h"

#include <concepts>
#include <memory>
#include <vector>

namespace Morvane::Core {

/// Keeps one instance for each settings asset of its kind, made when it is first asked for. A container of the game
/// derives from this for its kind of instance.
template <class TBaseInstance>
class ScriptableInstanceContainer : public BaseBehaviour, public IInjectable {
public:
    /// Empty when the asset's instance is of another class.
    template <std::derived_from<TBaseInstance> TInstance = TBaseInstance, std::derived_from<Engine::Asset> TAsset>
        requires std::derived_from<TAsset, IInstanceFactory<TBaseInstance>>
    Engine::Ref<TInstance> GetInstance(const Engine::AssetRef<TAsset>& asset)
    {
        const auto* found = _instances.Find(Engine::AssetRef<Engine::Asset>(asset));
        return dynamic_cast<TInstance*>(found ? found->get() : &CreateInstance(asset));
    }

    /// The same for an asset whose instance has been made already; else empty.
    template <class TInstance = TBaseInstance>
    Engine::Ref<TInstance> FindInstance(const Engine::Asset& asset) const
    {
        for (const auto& [made, instance] : _instances)
            if (made == &asset)
                return dynamic_cast<TInstance*>(instance.get());
        return {};
    }

    /// Those of a class, in the order in which they were made.
    template <class TInstance = TBaseInstance>
    std::vector<Engine::Ref<TInstance>> GetInstances() const
    {
        std::vector<Engine::Ref<TInstance>> instances;
        for (const auto& [asset, instance] : _instances)
            if (auto* found = dynamic_cast<TInstance*>(instance.get()))
                instances.emplace_back(found);
        return instances;
    }

    void InjectDependencies(DependencyContainer& container) override { container.Resolve(_instantiator); }

private:
    template <class TAsset>
    TBaseInstance& CreateInstance(const Engine::AssetRef<TAsset>& asset)
    {
        auto instance = asset->CreateInstance(*_instantiator);
        if (!instance)
            throw Engine::InvalidOperationError(
                "Instance returned by the provider of type '" + Engine::GetTypeName(typeid(*asset)) + "' is null");
        auto& created = *instance;
        _instances.Add(asset, std::move(instance));
        return created;
    }

    Engine::Ref<Instantiator> _instantiator;
    Engine::OrderedMap<Engine::AssetRef<Engine::Asset>, std::shared_ptr<TBaseInstance>> _instances;
};

}
