#pragma once

#include "core/app/async/BaseAsyncProcess.h"
#include "engine/content/AssetStore.h"
#include "engine/content/FieldValue.h"

#include <memory>
#include <string>

namespace Morvane::Core {

/// An asset on its way.
template <class T>
class AssetLoad final : public BaseAsyncProcess {
public:
    float GetProgress() const override { return IsCompleted() ? 1 : 0; }
    /// None before the load has completed, and when the asset can't be loaded.
    const Engine::AssetRef<T>& GetAsset() const { return _asset; }

    void OnLoaded(const std::shared_ptr<Engine::Asset>& asset)
    {
        _asset = std::dynamic_pointer_cast<T>(asset);
        OnCompleted();
    }

private:
    Engine::AssetRef<T> _asset;
};

/// Names an asset that is only loaded when it is needed: a level, a room. A plain `AssetRef` is loaded with its owner.
template <class T>
class AssetReference {
public:
    AssetReference() = default;
    explicit AssetReference(std::string name)
        : _name(std::move(name))
    {
    }

    const std::string& GetName() const { return _name; }
    /// By which saves know the asset.
    std::string GetAssetGuid() const { return Engine::AssetStore::Current().FindGuid(_name); }
    explicit operator bool() const { return !_name.empty(); }
    bool operator==(const AssetReference&) const = default;

    /// Completes in a later frame, also when nobody holds the process. The asset stays loaded as long as anybody holds
    /// it or the process, and at least until the active scene closes.
    std::shared_ptr<AssetLoad<T>> LoadAsync() const
    {
        const auto load = std::make_shared<AssetLoad<T>>();
        Engine::AssetStore::Current().LoadLater(
            _name, [load](const std::shared_ptr<Engine::Asset>& asset) { load->OnLoaded(asset); });
        return load;
    }

private:
    std::string _name;
};

}

namespace Morvane::Engine {

template <class T>
struct FieldValue<Core::AssetReference<T>> {
    static void Read(Core::AssetReference<T>& into, const ContentValue& value, ContentReader&)
    {
        const auto path = AssetStore::Current().FindPath(value.AsText());
        if (!path)
            throw ContentError(value, "there is no asset " + AssetStore::Current().Suggest(value.AsText()));
        into = Core::AssetReference<T>(*path);
    }
    static void Redirect(Core::AssetReference<T>&, const CloneMap&) { }
};

}
