#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/assets/AssetReference.h"
#include "core/app/assets/IResourcePreloader.h"
#include "engine/Event.h"

#include <map>
#include <string>

namespace Morvane::Match3 {

/// Loads what is named without being held, before the level is shown: who needs it registers it in his `Init`, and
/// takes it from here later. What the level's objects refer to directly, such as the views of chips, comes with them.
class LevelResourcesPreloader final : public Core::BaseBehaviour, public Core::IResourcePreloader {
public:
    /// Begins to load at once; one that is known already only gets another user. Nothing for an empty reference.
    template <class T>
    void AddToPreload(const Core::AssetReference<T>& reference)
    {
        if (!reference)
            return;
        const auto [resource, isNew] = _resources.try_emplace(reference.GetName());
        if (isNew)
            resource->second.Load = reference.LoadAsync();
        else
            ++resource->second.UseCount;
    }
    /// How many copies the level may need: some for the first user, and one more for each other.
    template <class T>
    int GetUseCount(const Core::AssetReference<T>& reference) const
    {
        const auto found = _resources.find(reference.GetName());
        return found == _resources.end() ? 0 : found->second.UseCount;
    }
    /// None for what was never registered.
    template <class T>
    Engine::AssetRef<T> Get(const Core::AssetReference<T>& reference) const
    {
        const auto found = _resources.find(reference.GetName());
        const auto load =
            found == _resources.end() ? nullptr : dynamic_cast<const Core::AssetLoad<T>*>(found->second.Load.get());
        return load ? load->GetAsset() : nullptr;
    }

    /// Waits for everything that is registered by now.
    Core::AsyncProcess Preload() override;
    Engine::Event<> Preloaded;

private:
    struct Resource {
        Core::AsyncProcess Load;
        int UseCount = 5;
    };

    void OnPreloaded() { Preloaded.Raise(); }

    std::map<std::string, Resource> _resources; ///< by name
};

}
