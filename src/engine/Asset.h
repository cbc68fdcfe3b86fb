#pragma once

#include "engine/Object.h"
#include "engine/Ref.h"

#include <memory>
#include <string>

namespace Morvane::Engine {

/// Something loaded from the content and shared: settings, a template, a picture, a sound. Compared by identity.
class Asset : public Object {
public:
    /// The place in the content without ending, e.g. "match3/tags/Red".
    const std::string& GetPath() const { return _path; }
    /// The last part of the path. Saves and layouts may hold it.
    std::string GetName() const { return _path.substr(_path.rfind('/') + 1); }
    void SetPath(std::string path) { _path = std::move(path); }
    const std::string& GetGuid() const { return _guid; }
    void SetGuid(std::string guid) { _guid = std::move(guid); }
    /// False while its fields are being read. Others may refer to it then, but not build on it.
    bool IsComplete() const { return _isComplete; }
    void SetComplete(bool isComplete) { _isComplete = isComplete; }

    std::string GetDisplayText() const override { return GetName() + " (" + Object::GetDisplayText() + ")"; }

    /// After its fields have been read.
    virtual void OnLoaded() { }

private:
    std::string _path;
    std::string _guid;
    bool _isComplete = true;
};

/// A share in an asset: it stays loaded as long as somebody holds one.
template <class T>
class AssetRef {
public:
    AssetRef() = default;
    AssetRef(std::nullptr_t) { }
    AssetRef(std::shared_ptr<T> asset)
        : _asset(std::move(asset))
    {
    }
    template <class Derived>
        requires std::convertible_to<Derived*, T*>
    AssetRef(const AssetRef<Derived>& other)
        : _asset(other.GetShared())
    {
    }

    explicit operator bool() const { return bool(_asset); }
    T* operator->() const { return &**this; }
    T& operator*() const
    {
        if (!_asset)
            ThrowNullReference();
        return *_asset;
    }
    T* Get() const { return _asset.get(); }
    const std::shared_ptr<T>& GetShared() const { return _asset; }
    operator Ref<T>() const { return _asset.get(); }

    bool operator==(const AssetRef& other) const { return _asset == other._asset; }
    bool operator==(const T* other) const { return _asset.get() == other; }
    bool operator==(std::nullptr_t) const { return !_asset; }

private:
    std::shared_ptr<T> _asset;
};

}

template <class T>
struct std::hash<Morvane::Engine::AssetRef<T>> {
    size_t operator()(const Morvane::Engine::AssetRef<T>& asset) const noexcept { return std::hash<T*>()(asset.Get()); }
};
