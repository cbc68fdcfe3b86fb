/*
 * Runs a machine of named states whose steps are entered and left together. SetState and OnUpdate
 * only put an index into _next; ChangeState carries it out, calling the hooks and moving _next to
 * _current. In both, -1 stands for none. OnUpdate asks TakeTransition where to go, by events first
 * and then by finished steps.
 */
#include "engine/fsm/Fsm.h"

#include "engine/Log.h"
#include "engine/SceneObject.h"

#include <algorithm>

namespace Morvane::Engine {

REGISTER_TYPE(Fsm);

void Fsm::Describe(TypeBuilder<Fsm>& type) { type.Field("states", &Fsm::_states); }

const std::vector<FsmState>& Fsm::GetStates()
{
    // Tells the steps anew whom they belong to. ChangeState relies on this before it calls any
    // hook.
    for (const FsmState& state : _states.All)
        for (const auto& step : state.Steps) {
            step->_machine = this;
            step->_state = &state;
        }
    return _states.All;
}

int Fsm::FindState(std::string_view name) const
{
    const auto& all = _states.All;
    const auto found = std::ranges::find(all, name, [](const auto& state) { return std::string_view(state.Name); });
    if (found == all.end())
        throw KeyNotFoundError("There is no state \"" + std::string(name) + "\"");
    return int(found - all.begin());
}

void Fsm::SetState(std::string_view name)
{
    const int state = FindState(name);
    // Compares with the state asked for last, if one is still waiting. A state that is already
    // current isn't entered again.
    if (state == (_next >= 0 ? _next : _current))
        return;
    _next = state;
    // Otherwise the wish waits in _next until OnEnabled.
    if (IsActiveAndEnabled())
        ChangeState();
}

void Fsm::OnEnabled() { ChangeState(); }

void Fsm::ChangeState()
{
    if (_isChanging)
        return; // a step has asked for another state: that follows when the steps are through
    const auto call = [](const OwnedObject<FsmStep>& step, void (FsmStep::*hook)()) {
        try {
            (*step.*hook)();
        } catch (...) {
            Log::CurrentException(step.Get());
            // A step that has thrown is finished, so that the state doesn't wait for it.
            step->Finish();
        }
    };
    _isChanging = true;
    GetStates();
    while (_next >= 0) {
        if (const FsmState* left = GetState())
            for (const auto& step : left->Steps) {
                call(step, &FsmStep::OnExit);
                step->_isEntered = false;
                step->_entry.End();
            }
        // Read after the exits, so a state that a step asks for in OnExit replaces the earlier
        // target.
        _current = std::exchange(_next, -1);
        // All are reset before the first OnEnter, so that a step which finishes during it stays
        // finished.
        const auto& steps = GetState()->Steps;
        for (const auto& step : steps)
            step->_isFinished = false;
        for (const auto& step : steps) {
            step->_isEntered = true;
            call(step, &FsmStep::OnEnter);
        }
    }
    _isChanging = false;
}

void Fsm::OnUpdate()
{
    // TakeTransition needs a current state, so the first in the list is entered if none has been.
    if (_current < 0 && !_states.All.empty())
        SetState(_states.All.front().Name);
    // As many steps as there are states, so that two that lead to each other can't hold up the frame.
    for (size_t i = 0; i < _states.All.size(); ++i) {
        const std::string* target = TakeTransition();
        if (!target)
            return;
        _next = FindState(*target);
        ChangeState();
    }
}

const std::string* Fsm::TakeTransition()
{
    // Events that the state doesn't know are dropped. After a match the rest stay queued for the
    // next state.
    while (!_events.empty()) {
        const std::string event = std::move(_events.front());
        _events.pop_front();
        if (const std::string* target = GetState()->On.Find(event))
            return target;
    }
    const FsmState& state = *GetState();
    return !state.Finished.empty() && HaveStepsFinished() ? &state.Finished : nullptr;
}

bool Fsm::HaveStepsFinished() const
{
    // Also true for a state without steps, which is therefore left at once if it names a state in
    // Finished.
    return std::ranges::all_of(GetState()->Steps, [](const auto& step) { return step->_isFinished; });
}

bool Fsm::IsFinished() const
{
    return _states.All.empty() || (_current >= 0 && _next < 0 && GetState()->IsLast() && HaveStepsFinished());
}

Ref<SceneObject> Fsm::GetVariable(const std::string& name) const
{
    const auto found = _variables.find(name);
    return found == _variables.end() ? nullptr : found->second;
}

}
