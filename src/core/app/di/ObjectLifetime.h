#pragma once

#include "core/app/di/IDisposable.h"
#include "core/app/di/IObjectLifetimeOrderProvider.h"
#include "engine/SceneObject.h"

#include <memory>
#include <vector>

namespace Morvane::Core {

/// The objects of one context: initialises them in order, disposes them in the opposite one, and destroys in the end
/// what was spawned meanwhile. What an `Init` or a `Dispose` throws is logged, and the others get their call. After its
/// turn an object hears no events any more, unless it has moved to another scene and needs no `Dispose`.
class ObjectLifetime final : public Engine::Object {
public:
    /// Root by root, each in ascending order. Objects can be added from now on.
    void Initialize(const std::vector<Engine::Ref<Engine::SceneObject>>& roots = {});
    void Dispose();
    bool IsInitialized() const { return _isInitialized; }

    /// A spawned object with all its components; it goes with the context.
    void Add(Engine::SceneObject& object);
    void Add(const std::shared_ptr<Engine::Object>& object);
    /// It goes with the context too, but has a context of its own for its components.
    void Keep(Engine::SceneObject& object);

    /// Nothing for an object that is unknown or disposed already.
    void DisposeObject(Engine::Identity object);
    /// Switches the object off first, so that its components hear of that before they are disposed.
    void DisposeGameObject(Engine::SceneObject& object);
    /// The object stays when the context goes; it is disposed all the same.
    void RemoveFromContext(const Engine::SceneObject& object);

private:
    struct Disposable {
        LifetimeOrder Order = LifetimeOrder::Normal;
        IDisposable* Called = nullptr; ///< none for an object that only stops listening
        std::shared_ptr<Engine::Object> Share; ///< goes after the pin
        Engine::Pin<Engine::Object> Source; ///< may be destroyed before its turn
    };

    static void CallDispose(const Disposable& disposable);

    void AddDisposables(const Engine::SceneObject& object);
    void AddDisposable(Disposable disposable);
    /// None for an object that is unknown or disposed already.
    Disposable* Find(Engine::Identity object);

    bool _isInitialized = false;
    /// In the order of registration, but newcomers fill the latest gap. Chips come and go by the thousand, so that each
    /// must be found at once.
    std::vector<Disposable> _disposables;
    std::vector<size_t> _gaps;
    std::vector<size_t> _places; ///< by the slots of the objects' identities; of no meaning for those that have gone
    std::vector<Engine::Ref<Engine::SceneObject>> _spawned;
};

}
