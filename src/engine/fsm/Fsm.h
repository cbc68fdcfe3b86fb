#pragma once

#include "engine/Component.h"
#include "engine/fsm/FsmState.h"

#include <deque>
#include <map>

namespace Morvane::Engine {

/// Goes from state to state as its content says: by events, and when a state's steps have finished.
/// Begins in its first state with its first update, unless a state was set before.
class Fsm final : public Component {
public:
    static void Describe(TypeBuilder<Fsm>& type);

    /// Leaves the current state and enters this one, inside the call; while the machine is off, as soon as it is
    /// switched on. Does nothing when it is there already.
    void SetState(std::string_view name);
    /// Taken in the next update, in order, before the steps are asked whether they have finished. An event that the
    /// state does not listen to is dropped.
    void SendEvent(std::string name) { _events.push_back(std::move(name)); }
    /// Whether the state listens to that event.
    bool Hears(const std::string& event) const { return GetState() && GetState()->On.Find(event); }

    /// None before the start.
    const FsmState* GetState() const { return _current < 0 ? nullptr : &_states.All[size_t(_current)]; }
    /// It has come to a state that leads nowhere, and the steps there have finished.
    bool IsFinished() const;

    /// With their steps, also before the machine has woken.
    const std::vector<FsmState>& GetStates();
    /// All steps of a class or interface, state by state.
    template <class T>
    std::vector<Ref<T>> GetSteps()
    {
        std::vector<Ref<T>> found;
        for (const FsmState& state : GetStates())
            for (const auto& step : state.Steps)
                if (auto* wanted = dynamic_cast<T*>(step.Get()))
                    found.emplace_back(wanted, step->GetIdentity());
        return found;
    }

    /// Objects that steps hand on to each other by name.
    Ref<SceneObject> GetVariable(const std::string& name) const;
    void SetVariable(const std::string& name, Ref<SceneObject> object) { _variables[name] = object; }

private:
    void OnEnabled() override;
    void OnUpdate() override;

    int FindState(std::string_view name) const;
    void ChangeState();
    /// Where the machine goes on now; none when it stays.
    const std::string* TakeTransition();
    bool HaveStepsFinished() const;

    FsmStates _states;

    int _current = -1;
    int _next = -1; ///< to be entered
    bool _isChanging = false;
    std::deque<std::string> _events;
    std::map<std::string, Ref<SceneObject>> _variables;
};

}
