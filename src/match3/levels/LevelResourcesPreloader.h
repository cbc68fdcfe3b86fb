#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/assets/AssetReference.h"
#include "core/app/assets/IResourcePreloader.h"
#include "engine/Event.h"

#include <map>
#include <string>

namespace Morvane::Match3 {

/// Loads what the level's objects name without holding it, before the level is shown. They register it in their `Init`
/// and take it from here later. What chips refer to directly, such as their views, comes with them.
class LevelResourcesPreloader final : public Core::BaseBehaviour, public Core::IResourcePreloader {
public:
    static void Describe(Engine::TypeBuilder<LevelResourcesPreloader>&) { }

    /// Begins to load at once. Nothing for an empty reference, or for one that is known already.
    template <class T>
    void AddToPreload(const Core::AssetReference<T>& reference)
    {
        if (reference && !_loads.contains(reference.GetName()))
            _loads.emplace(reference.GetName(), reference.LoadAsync());
    }
    /// None for what was never registered.
    template <class T>
    Engine::AssetRef<T> Get(const Core::AssetReference<T>& reference) const
    {
        const auto found = _loads.find(reference.GetName());
        const auto load =
            found == _loads.end() ? nullptr : dynamic_cast<const Core::AssetLoad<T>*>(found->second.get());
        return load ? load->GetAsset() : nullptr;
    }

    /// Waits for everything that is registered by now.
    Core::AsyncProcess Preload() override;
    Engine::Event<> Preloaded;

private:
    void OnPreloaded() { Preloaded.Raise(); }

    std::map<std::string, Core::AsyncProcess> _loads; ///< by name
};

}
