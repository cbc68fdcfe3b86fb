#pragma once

#include "engine/Handler.h"
#include "engine/Object.h"
#include "engine/Ref.h"
#include "engine/Routine.h"
#include "engine/Type.h"

#include <functional>
#include <type_traits>

namespace Morvane::Engine {

class SceneObject;
class Transform;
class World;

template <class T>
class TypeBuilder;

/// A part of a scene object. The engine calls the hooks; a class overrides those that it needs, privately. How content
/// comes to know a class: see REGISTER_TYPE.
class Component : public Object {
public:
    const Type& GetType() const { return *_type; }
    SceneObject& GetObject() const { return *_object; }
    Transform& GetTransform() const;
    std::string GetDisplayText() const override;

    /// The component's own switch.
    bool IsEnabled() const { return _isEnabled; }
    void SetEnabled(bool isEnabled);
    /// From its "enabled" call until its "disabled" call.
    bool IsActiveAndEnabled() const { return _isRunning; }
    bool HasWoken() const { return _hasWoken; }

    /// Runs the routine's first step now. It ends with the object's activity, not with the component's switch.
    RoutineHandle Start(Routine routine);
    void Stop(RoutineHandle& routine);
    void StopAllRoutines();

    /// To be called by a clip, or whoever else has written described fields of a living component.
    virtual void OnFieldsChanged() { }

    /// This object as another class or interface; none when it is not one.
    template <class T>
    T* As()
    {
        const int place = _type->GetInterfacePlace(Detail::InterfaceIndex<std::remove_const_t<T>>);
        if (place >= 0)
            return reinterpret_cast<T*>(reinterpret_cast<char*>(this) + place);
        return place == Type::NoPlace ? nullptr : FindInterface<std::remove_const_t<T>>();
    }

protected:
    Component() = default;

    /// For what a component hears only until it is disabled: `event.Add(WhileEnabled(this), &Door::OnKnock)`. While it
    /// is disabled, it adds nothing.
    template <class T>
    static PhaseListener<T> WhileEnabled(T* component)
    {
        return { component, component->_isRunning ? component->_activity.GetIdentity() : Identity() };
    }

    /// Once, when the object is active for the first time.
    virtual void OnWake() { }
    virtual void OnEnabled() { }
    /// Once, before the first of the following phases that the component sees.
    virtual void OnStart() { }
    virtual void OnFixedUpdate() { }
    virtual void OnUpdate() { }
    /// For what moves by itself: animators, clips, skeletons, particles.
    virtual void OnMotion() { }
    virtual void OnLateUpdate() { }
    virtual void OnDisabled() { }
    /// Only for components that have woken.
    virtual void OnDestroyed() { }

    /// Inside the re-parenting call, on the moved object and all below it.
    virtual void OnParentChanged() { }
    virtual void OnChildrenChanged() { }

    virtual void OnApplicationPaused(bool /*isPaused*/) { }
    virtual void OnApplicationFocused(bool /*isFocused*/) { }
    virtual void OnLowMemory() { }
    virtual void OnApplicationQuitting() { }

private:
    friend class SceneObject;
    friend class World;
    friend struct HookTable;

    /// Looks it up once for each class, which remembers the answer.
    template <class T>
    [[gnu::noinline]] T* FindInterface();

    void Wake();
    void Enable();
    void Disable();
    void TellDestroyed();
    void CallOverridden(Hook hook, void (Component::*call)());
    /// An error that leaves a hook is logged with this component.
    void Call(void (Component::*hook)());
    void CallLogged(const std::function<void()>& hook);

    const Type* _type = nullptr;
    SceneObject* _object = nullptr;
    Phase _activity; ///< from its "enabled" call until its "disabled" call has ended
    bool _isEnabled = true;
    bool _isRunning = false;
    bool _hasWoken = false;
    bool _hasStarted = false;
};

template <class T>
T* Component::FindInterface()
{
    auto* found = dynamic_cast<T*>(this);
    _type->SetInterfacePlace(Detail::InterfaceIndex<T>,
        found ? int(reinterpret_cast<char*>(found) - reinterpret_cast<char*>(this)) : Type::NoPlace);
    return found;
}

}
