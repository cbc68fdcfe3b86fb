#include "engine/animation/Animator.h"

#include "engine/Log.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"

#include <algorithm>

namespace Morvane::Engine {

REGISTER_TYPE(Animator);

void Animator::Describe(TypeBuilder<Animator>& type)
{
    type.Field("graph", &Animator::_graph).Field("speed", &Animator::_speed).Field("keepState", &Animator::_keepsState);
}

void Animator::OnWake()
{
    _mustReset = true;
    if (!_graph)
        return;
    _fields = BoundFields(GetObject(), _graph->GetFields());
    _defaults.clear();
    for (size_t i = 0; i < _fields.GetCount(); ++i)
        _defaults.push_back(_fields.Get(i));
}

void Animator::OnEnabled()
{
    if (std::exchange(_mustReset, false))
        Reset();
    Resume();
}

void Animator::OnDisabled() { _mustReset = !GetObject().IsActive() && !_keepsState; }

void Animator::Reset()
{
    _current = _next = {};
    _parameters.clear();
    if (_graph)
        for (const auto& parameter : _graph->GetParameters())
            _parameters.push_back(parameter.Default);
}

bool Animator::Set(std::string_view name, AnimatorParameterKind kind, float value)
{
    if (!IsActiveAndEnabled())
        return false;
    if (!_graph) {
        PlaybackSystem::ReportOnce("An animator has no graph", this);
        return false;
    }
    const auto index = _graph->FindParameter(name);
    if (!index || _graph->GetParameters()[*index].Kind != kind) {
        PlaybackSystem::ReportOnce(
            _graph->GetName() + " has no " + GetEnumName(kind) + " parameter \"" + std::string(name) + "\"", this);
        return false;
    }
    if (_parameters[*index] != value) {
        _parameters[*index] = value;
        Resume();
    }
    return true;
}

float Animator::Get(std::string_view name) const
{
    const auto index = _graph ? _graph->FindParameter(name) : std::nullopt;
    return index && *index < _parameters.size() ? _parameters[*index] : 0;
}

void Animator::SetSpeed(float speed)
{
    _speed = speed;
    if (IsActiveAndEnabled())
        Resume();
}

float Animator::GetNormalizedTime() const
{
    const float length = _current.State ? _current.State->GetLength() : 0;
    return length > 0 ? float(_current.Time / length) : 1;
}

void Animator::Refresh()
{
    if (IsActiveAndEnabled())
        Advance(0);
}

bool Animator::Advance(float seconds)
{
    if (!_graph || _graph->GetStates().empty())
        return false;
    if (!_current.State) {
        _current = { &_graph->GetStates().front() };
        Tell(*_current.State, &AnimatorStateBehaviour::OnStateEnter);
        if (!IsActiveAndEnabled() || !_current.State)
            return false;
        seconds = 0; // but what is asked of it already is seen at once
    }
    seconds *= _speed;
    if (!LetPass(_current, seconds) || (_next.State && !LetPass(_next, seconds)))
        return false;

    bool hasChanged = true;
    if (_next.State) {
        _transitionTime += seconds;
        if (_transitionTime >= _transitionSeconds)
            Arrive();
    } else if (const AnimatorTransition* transition = FindTransition()) {
        Begin(*transition);
    } else {
        hasChanged = false;
    }
    if (!IsActiveAndEnabled() || !_current.State)
        return false; // the notices have switched it off
    ApplyPose();
    return hasChanged || IsMoving();
}

bool Animator::LetPass(Stage& stage, float seconds)
{
    const AnimatorState* const state = stage.State;
    if (!state->TimeParameter.empty()) {
        stage.Time = double(Get(state->TimeParameter)) * state->GetLength();
        return true;
    }
    stage.Time += double(seconds) * state->Speed;
    const double told = std::exchange(stage.Told, stage.Time);
    if (state->Clip)
        state->Clip->RaiseEvents(GetObject(), told, stage.Time);
    return IsActiveAndEnabled() && stage.State == state;
}

const AnimatorTransition* Animator::FindTransition() const
{
    for (const auto* each : _graph->GetTransitions(*_current.State))
        if ((!each->After || GetNormalizedTime() >= *each->After) &&
            std::ranges::all_of(each->Conditions, [this](const auto& condition) { return Holds(condition); }))
            return each;
    return nullptr;
}

bool Animator::Holds(const AnimatorCondition& condition) const
{
    const float value = _parameters[condition.Parameter];
    switch (condition.Compared) {
    case AnimatorCondition::Comparison::Equal:
        return value == condition.Value;
    case AnimatorCondition::Comparison::NotEqual:
        return value != condition.Value;
    case AnimatorCondition::Comparison::Less:
        return value < condition.Value;
    default:
        return value > condition.Value;
    }
}

void Animator::Begin(const AnimatorTransition& transition)
{
    for (const AnimatorCondition& condition : transition.Conditions)
        if (_graph->GetParameters()[condition.Parameter].Kind == AnimatorParameterKind::Trigger)
            _parameters[condition.Parameter] = 0;
    const AnimatorState& state = _graph->GetStates()[transition.To];
    _next = { &state };
    _transitionTime = 0;
    _transitionSeconds = transition.Seconds;
    Tell(state, &AnimatorStateBehaviour::OnStateEnter);
    if (_next.State == &state && transition.Seconds <= 0)
        Arrive();
}

void Animator::Arrive()
{
    const AnimatorState& left = *_current.State;
    _current = std::exchange(_next, {});
    Tell(left, &AnimatorStateBehaviour::OnStateExit);
}

void Animator::Tell(
    const AnimatorState& state, void (AnimatorStateBehaviour::*call)(Animator&, const AnimatorState&) const)
{
    for (const auto& behaviour : state.Behaviours) {
        try {
            (*behaviour.*call)(*this, state);
        } catch (...) {
            Log::CurrentException(this);
        }
    }
}

bool Animator::IsMoving() const
{
    const AnimatorState& state = *_current.State;
    return state.TimeParameter.empty() && _speed * state.Speed != 0 && state.Clip &&
        (state.IsLooping() || _current.Time < state.GetLength());
}

void Animator::ApplyPose()
{
    if (_fields.GetCount() == 0)
        return;
    const auto show = [this](const Stage& stage) {
        const float time = stage.State->Clip ? stage.State->Clip->ToTrackTime(stage.Time) : 0;
        return [this, curves = _graph->GetCurves(*stage.State), time](
                   size_t field) { return curves[field] ? curves[field]->Evaluate(time) : _defaults[field]; };
    };
    const float weight = _next.State ? _transitionTime / _transitionSeconds : 0;
    const auto current = show(_current);
    const auto next = show(weight > 0 ? _next : _current);
    for (size_t i = 0; i < _fields.GetCount(); ++i) {
        const float value = current(i);
        _fields.Set(i, weight > 0 ? value + (next(i) - value) * weight : value);
    }
    _fields.Apply();
}

Detail::ConditionAwaiter Reached(Ref<Animator> animator, std::string state)
{
    return Until([animator, state = std::move(state)] {
        if (animator && animator->HasState(state))
            return animator->IsInState(state);
        PlaybackSystem::ReportOnce("No animator comes to the state \"" + state + "\"", animator.Get());
        return true;
    });
}

}
