/*
 * Clones a source asleep, places it, has it injected and initialised, and only then wakes it. The
 * `Instantiate` overloads take position and rotation from the source where the caller gives none
 * and end, like `CloneGameObject`, in `Spawn`; an object built by hand goes through
 * `PlaceAndWake`. Both hand over to `Prepare`, which lets the container inject before the lifetime
 * registers and initialises, or leaves that to the object's own `Context`. Disposal goes through
 * the same lifetime.
 */
#include "core/app/di/Instantiator.h"

#include "core/app/di/Context.h"
#include "core/app/di/IManualObjectActivityHandler.h"
#include "core/app/di/ObjectLifetime.h"
#include "engine/Transform.h"

#include <algorithm>

namespace Morvane::Core {

namespace {

    void PlaceClone(Engine::Transform& transform, Engine::Vector3 position, Engine::Quaternion rotation,
        Engine::Placement placement)
    {
        // The scale is left as cloned here, so that the clone grows or shrinks with its parent.
        if (placement == Engine::Placement::KeepLocal) {
            transform.SetLocalPosition(position);
            transform.SetLocalRotation(rotation);
            return;
        }
        // Under a parent the clone keeps its own size: with a local scale of 2 below a parent
        // scaled by 4 it gets 0.5. An axis on which the parent's scale is 0 keeps its value, since
        // dividing would give infinity or NaN.
        if (const auto* parent = transform.GetParent()) {
            const auto outer = parent->GetScale();
            const auto scale = transform.GetLocalScale();
            const auto divide = [](float value, float by) { return by != 0 ? value / by : value; };
            if (outer != Engine::Vector3::One())
                transform.SetLocalScale(
                    { divide(scale.X, outer.X), divide(scale.Y, outer.Y), divide(scale.Z, outer.Z) });
        }
        transform.SetRotation(rotation);
        transform.SetPosition(position);
    }

}

// The default parent is looked up once, so a transform bound under the id later does not reach
// this instantiator.
Instantiator::Instantiator(DependencyContainer& container, ObjectLifetime& lifetime)
    : _container(container)
    , _lifetime(lifetime)
    , _defaultParent(container.ResolveOptional<Engine::Transform>(DefaultParentId))
{
}

Engine::SceneObject& Instantiator::Instantiate(
    const Engine::SceneObject& source, Engine::SceneObject* parent, Engine::Placement placement)
{
    return Instantiate(source, source.GetTransform().GetPosition(), parent, placement);
}

Engine::SceneObject& Instantiator::Instantiate(const Engine::SceneObject& source, Engine::Vector3 position,
    Engine::SceneObject* parent, Engine::Placement placement)
{
    return Instantiate(source, position, source.GetTransform().GetRotation(), parent, placement);
}

Engine::SceneObject& Instantiator::Instantiate(const Engine::SceneObject& source, Engine::Vector3 position,
    Engine::Quaternion rotation, Engine::SceneObject* parent, Engine::Placement placement)
{
    return Spawn(source, position, rotation, parent, placement, source.IsActiveSelf());
}

Engine::SceneObject& Instantiator::CloneGameObject(const Engine::SceneObject& source)
{
    const auto& place = source.GetTransform();
    return Spawn(source, place.GetPosition(), place.GetRotation(), nullptr, Engine::Placement::KeepWorld, false);
}

Engine::SceneObject& Instantiator::Spawn(const Engine::SceneObject& source, Engine::Vector3 position,
    Engine::Quaternion rotation, Engine::SceneObject* parent, Engine::Placement placement, bool isActive)
{
    auto clone = source.Clone();
    // Switched off before it is placed, since its components must not wake until `Prepare` is
    // through with them.
    clone->SetActive(false);
    if (!parent && _defaultParent)
        parent = &_defaultParent->GetObject();
    auto& object = Engine::SceneObject::Place(std::move(clone), parent);
    PlaceClone(object.GetTransform(), position, rotation, placement);
    const auto components = Prepare(object);
    // One handler that claims the object is enough to leave it asleep. They are asked after
    // `Init`, which may have destroyed a component, hence the test for null. In an object with its
    // own `Context` nothing has been injected yet at this point.
    const auto isHandled = [&](const auto& component) {
        const auto* handler = component ? component->template As<IManualObjectActivityHandler>() : nullptr;
        return handler && handler->IsHandled(object);
    };
    if (isActive && std::ranges::none_of(components, isHandled))
        object.SetActive(true);
    return object;
}

Engine::SceneObject& Instantiator::PlaceAndWake(std::unique_ptr<Engine::SceneObject> object)
{
    object->SetActive(false);
    auto& placed =
        Engine::SceneObject::Place(std::move(object), _defaultParent ? &_defaultParent->GetObject() : nullptr);
    Prepare(placed);
    // Unlike `Spawn`, this asks no `IManualObjectActivityHandler`; the object wakes in any case.
    placed.SetActive(true);
    return placed;
}

std::vector<Engine::Ref<Engine::Component>> Instantiator::Prepare(Engine::SceneObject& object)
{
    auto components = object.GetAllInChildren<Engine::Component>();
    if (object.Get<Context>()) { // which does the rest when it is enabled
        // Only noted for destruction: injecting it here would resolve from this container instead
        // of the object's own.
        _lifetime->Keep(object);
        return components;
    }
    // Must come before `Add`, which calls `Init`, where the components may use what was injected.
    _container->InjectComponents(components);
    _lifetime->Add(object);
    return components;
}

void Instantiator::Prepare(const std::shared_ptr<Engine::Object>& instance)
{
    _container->Inject(*instance);
    // The lifetime shares only an `IInitable` or `IDisposable`; it does not keep other objects
    // alive.
    _lifetime->Add(instance);
}

std::shared_ptr<Engine::Object> Instantiator::InstantiateObject(const Engine::Type& type)
{
    return InstantiateObject(std::shared_ptr(type.Create()));
}

void Instantiator::DisposeObject(Engine::Ref<Engine::Object> object)
{
    if (!object)
        return;
    // Disposed first, while the component still exists. The reference is read again afterwards, as
    // `Dispose` may have destroyed the component itself.
    _lifetime->DisposeObject(object.GetIdentity());
    if (auto* component = dynamic_cast<Engine::Component*>(object.Get()))
        Engine::SceneObject::Destroy(*component);
}

void Instantiator::DisposeGameObject(Engine::Ref<Engine::SceneObject> object)
{
    if (object)
        _lifetime->DisposeGameObject(*object);
}

void Instantiator::RemoveFromContext(const Engine::SceneObject& object) { _lifetime->RemoveFromContext(object); }

}
