#pragma once

#include "core/app/di/DependencyContainer.h"
#include "engine/Error.h"
#include "engine/Quaternion.h"
#include "engine/SceneObject.h"

#include <concepts>
#include <memory>
#include <string_view>
#include <utility>
#include <vector>

namespace Morvane::Core {

class ObjectLifetime;

/// Makes and disposes the game's objects at run time. What it spawns has its dependencies and its `Init` behind it
/// before it wakes, and goes with the context at the latest.
class Instantiator final : public Engine::Object {
public:
    /// The transform bound under this id takes the clones that are given no parent.
    static constexpr std::string_view DefaultParentId = "InstantiatorDefaultParentTransform";

    Instantiator(DependencyContainer& container, ObjectLifetime& lifetime);

    /// A copy of a template or live object. It is active when its original's own switch is on, unless one of its
    /// components takes that over. `KeepLocal` takes position and rotation as those below the parent.
    Engine::SceneObject& Instantiate(const Engine::SceneObject& source, Engine::SceneObject* parent = nullptr,
        Engine::Placement placement = Engine::Placement::KeepWorld);
    Engine::SceneObject& Instantiate(const Engine::SceneObject& source, Engine::Vector3 position,
        Engine::SceneObject* parent = nullptr, Engine::Placement placement = Engine::Placement::KeepWorld);
    Engine::SceneObject& Instantiate(const Engine::SceneObject& source, Engine::Vector3 position,
        Engine::Quaternion rotation, Engine::SceneObject* parent = nullptr,
        Engine::Placement placement = Engine::Placement::KeepWorld);

    /// The same by a component of the template; gives the clone's.
    template <class T, class... Where>
    Engine::Ref<T> Instantiate(const Engine::Ref<T>& prefabComponent, Where... where)
    {
        return Instantiate(GetObjectOf(prefabComponent), where...).template Get<T>();
    }

    /// A copy that sleeps until the caller switches it on; the live original notices nothing.
    Engine::SceneObject& CloneGameObject(const Engine::SceneObject& source);

    /// An object of its own for one component, named after its class.
    template <class T>
    T& InstantiateComponentOnNewGameObject()
    {
        std::unique_ptr<Engine::SceneObject> object = std::make_unique<Engine::SceneObject>(Engine::GetTypeName<T>());
        auto& component = object->Add<T>();
        PlaceAndWake(std::move(object));
        return component;
    }

    /// A plain object: injected, initialised, and disposed with the context.
    template <std::derived_from<Engine::Object> T>
    std::shared_ptr<T> InstantiateObject(std::shared_ptr<T> instance)
    {
        Prepare(instance);
        return instance;
    }
    template <std::derived_from<Engine::Object> T, class... Args>
    std::shared_ptr<T> InstantiateObject(Args&&... args)
    {
        return InstantiateObject(std::make_shared<T>(std::forward<Args>(args)...));
    }
    std::shared_ptr<Engine::Object> InstantiateObject(const Engine::Type& type);

    /// Injects without taking the object into the context.
    void Inject(Engine::Object& injectable) { _container->Inject(injectable); }
    /// Injects and initialises an object that sleeps in its place already; gives the components below it.
    std::vector<Engine::Ref<Engine::Component>> Prepare(Engine::SceneObject& object);

    /// Disposes what the context knows; of a component's object only the component is destroyed.
    void DisposeObject(Engine::Ref<Engine::Object> object);
    /// Switches the object off, disposes its components and destroys it. Nothing for a dead one.
    void DisposeGameObject(Engine::Ref<Engine::SceneObject> object);
    /// The object will stay when the context goes.
    void RemoveFromContext(const Engine::SceneObject& object);

private:
    Engine::SceneObject& Spawn(const Engine::SceneObject& source, Engine::Vector3 position, Engine::Quaternion rotation,
        Engine::SceneObject* parent, Engine::Placement placement, bool isActive);
    Engine::SceneObject& PlaceAndWake(std::unique_ptr<Engine::SceneObject> object);
    void Prepare(const std::shared_ptr<Engine::Object>& instance);

    template <class T>
    static const Engine::SceneObject& GetObjectOf(const Engine::Ref<T>& part)
    {
        if (!part)
            throw Engine::ArgumentNullError("Value cannot be null.", "prefabComponent");
        if constexpr (std::derived_from<T, Engine::Component>)
            return part->GetObject();
        else
            return dynamic_cast<Engine::Component&>(*part).GetObject();
    }

    Engine::Ref<DependencyContainer> _container;
    Engine::Ref<ObjectLifetime> _lifetime;
    Engine::Ref<Engine::Transform> _defaultParent;
};

}
