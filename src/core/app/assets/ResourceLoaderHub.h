#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/assets/IResourceLoader.h"
#include "core/app/assets/IResourcePreloader.h"
#include "core/app/scenes/ISceneLoadable.h"

namespace Morvane::Core {

/// Runs everything on and below an object that has something to load. Parts with a hub of their own are left to that.
class ResourceLoaderHub {
public:
    explicit ResourceLoaderHub(const Engine::Component& host)
        : _host(host)
    {
    }

    AsyncProcess Preload() const { return Preload(_host.GetObject()); }
    AsyncProcess Preload(const Engine::SceneObject& target) const;
    /// Empty when there is nothing to load.
    ResourceHandle Load() const { return Load(_host.GetObject()); }
    ResourceHandle Load(const Engine::SceneObject& target) const;

private:
    const Engine::Component& _host;
};

/// Marks a part that looks after its own resources.
class IResourceLoaderHub : public IResourcePreloader, public IResourceLoader { };

/// A hub that the hubs above it treat as one.
class ResourceLoaderHubBehaviour final : public BaseBehaviour, public IResourceLoaderHub {
public:
    AsyncProcess Preload() override { return ResourceLoaderHub(*this).Preload(); }
    ResourceHandle Load() override { return ResourceLoaderHub(*this).Load(); }
};

/// Preloads a scene before it is shown.
class SceneResourceLoaderHub final : public BaseBehaviour, public ISceneLoadable {
public:
    AsyncProcess Load() override { return ResourceLoaderHub(*this).Preload(); }
};

}
