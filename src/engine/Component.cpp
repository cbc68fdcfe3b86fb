/*
 * Carries a component through its life: woken once, enabled and disabled as its own switch and the
 * object's activity allow, and told of its end. Hooks run only where the class overrides them, and
 * an exception that leaves one is logged, so that the caller goes on.
 */
#include "engine/Component.h"

#include "engine/Log.h"
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/World.h"

#include <utility>

namespace Morvane::Engine {

Transform& Component::GetTransform() const { return _object->GetTransform(); }

std::string Component::GetDisplayText() const
{
    return (_object ? _object->GetName() : "") + " (" + Object::GetDisplayText() + ")";
}

void Component::SetEnabled(bool isEnabled)
{
    if (_isEnabled == isEnabled)
        return;
    _isEnabled = isEnabled;
    if (isEnabled)
        Enable();
    else
        Disable();
}

void Component::Wake()
{
    if (_hasWoken)
        return;
    _hasWoken = true;
    CallOverridden(Hook::Wake, &Component::OnWake);
}

void Component::Enable()
{
    // May be called whenever one of these conditions has changed; the component starts to run once
    // all of them hold.
    if (_isRunning || !_isEnabled || !_hasWoken || !_object->IsActive())
        return;
    // Set before the hook, so that a component that switches itself off in OnEnabled is properly
    // disabled again.
    _isRunning = true;
    if (_type->IsCalledByWorld())
        World::Current().AddCalls(*this);
    CallOverridden(Hook::Enabled, &Component::OnEnabled);
}

void Component::Disable()
{
    if (!_isRunning)
        return;
    _isRunning = false;
    if (_type->IsCalledByWorld())
        World::Current().RemoveCalls(*this);
    // Held in a local, so that the phase ends after the hook has returned and not before.
    const Phase ending = std::move(_activity);
    CallOverridden(Hook::Disabled, &Component::OnDisabled);
}

void Component::TellDestroyed()
{
    if (_hasWoken)
        CallOverridden(Hook::Destroyed, &Component::OnDestroyed);
}

void Component::CallOverridden(Hook hook, void (Component::*call)())
{
    if (_type->Overrides(hook))
        Call(call);
}

void Component::Call(void (Component::*hook)())
{
    try {
        (this->*hook)();
    } catch (...) {
        Log::CurrentException(this);
    }
}

void Component::CallLogged(const std::function<void()>& hook)
{
    try {
        hook();
    } catch (...) {
        Log::CurrentException(this);
    }
}

RoutineHandle Component::Start(Routine routine)
{
    if (!_object->IsActive()) {
        // Whoever is switched off may call on others that go with him.
        if (World::Current()._switchingOff == 0)
            Log::Error("A routine can't be started on an inactive object", this);
        return {};
    }
    return RoutineHandle(World::Current()._routines.Start(*this, std::move(routine)));
}

void Component::Stop(RoutineHandle& routine)
{
    // The handle is emptied and refers to the routine only weakly, so stopping twice does nothing.
    if (const auto running = std::exchange(routine._routine, {}).lock())
        running->End();
}

void Component::StopAllRoutines() { World::Current()._routines.EndAll(*this); }

}
