#pragma once

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "engine/Component.h"
#include "engine/SceneObject.h"

#include <algorithm>
#include <iterator>
#include <memory>
#include <vector>

namespace Morvane::Core {

class DependencyInstaller;

/// Composes one part of the game when it is enabled: builds a container over those of its parents, has the installers
/// fill it, and injects everything below its root objects. The lifetime handler on the same object then initialises
/// them.
class Context : public Engine::Component {
public:
    static void Describe(Engine::TypeBuilder<Context>& type);

    /// Throws while the context has never been enabled.
    DependencyContainer& GetContainer() { return *Engine::Ref(_container.get()); }
    Instantiator& GetInstantiator() { return *_instantiator; }
    bool IsInitialized() const { return _isInitialized; }
    const std::vector<Engine::Ref<Engine::SceneObject>>& GetRootObjects() const { return _rootObjects; }

    /// For what is not below the root objects: settings assets that need services.
    void QueueForInject(std::shared_ptr<Engine::Object> instance) { _injectionQueue.push_back(std::move(instance)); }

    /// Binds the first such component below the root objects, looked up when it is first asked for.
    template <class T>
    void BindSceneComponent(BindingId id = {})
    {
        _container->BindLazily<T>([this] { return FindSceneComponent<T>(); }, id);
    }
    template <class... T>
        requires(sizeof...(T) > 1)
    void BindSceneComponents()
    {
        (BindSceneComponent<T>(), ...);
    }
    /// All of them, as they are when the list is first asked for.
    template <class T>
    void BindSceneComponentList(BindingId id = {})
    {
        _container->BindListLazily<T>([this] { return FindSceneComponents<T>(); }, id);
    }

protected:
    /// Before anything else; the root objects must be known afterwards.
    virtual void Prepare() { }
    virtual DependencyContainer::Parents GetParentContainers() = 0;

    std::vector<Engine::Ref<Engine::SceneObject>> _rootObjects;

private:
    void OnEnabled() final;
    void Install();
    void Inject();
    [[noreturn]] void ThrowNotFound(const std::string& type) const;

    template <class T>
    std::vector<Engine::Ref<T>> FindSceneComponents() const
    {
        std::vector<Engine::Ref<T>> found;
        for (const auto& root : _rootObjects)
            if (root)
                std::ranges::move(root->GetAllInChildren<T>(), std::back_inserter(found));
        return found;
    }
    template <class T>
    Engine::Ref<T> FindSceneComponent() const
    {
        for (const auto& root : _rootObjects)
            if (auto found = root ? root->GetInChildren<T>() : nullptr)
                return found;
        ThrowNotFound(Engine::GetTypeName<T>());
    }

    std::vector<Engine::Ref<DependencyInstaller>> _installers;

    std::unique_ptr<DependencyContainer> _container;
    std::unique_ptr<Instantiator> _instantiator;
    std::vector<std::shared_ptr<Engine::Object>> _injectionQueue;
    bool _isInitialized = false;
};

}
