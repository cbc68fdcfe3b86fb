#pragma once

#include "engine/animation/AnimatorGraph.h"
#include "engine/animation/BoundFields.h"
#include "engine/animation/PlaybackSystem.h"

namespace Morvane::Engine {

/// Takes its object from pose to pose, as its graph says, when parameters change or clips end. Each state lasts until
/// the next motion phase at least, so that whoever looks once a frame sees it.
///
/// Switched off, it keeps its pose. When its object was inactive it begins anew, without telling that states were left.
class Animator final : public Playback {
public:
    static void Describe(TypeBuilder<Animator>& type);

    /// False, and nothing changes, while the animator is off and when its graph has no such parameter: then nobody must
    /// wait for what follows from it.
    bool SetBool(std::string_view name, bool value) { return Set(name, AnimatorParameterKind::Bool, value); }
    bool SetInteger(std::string_view name, int value)
    {
        return Set(name, AnimatorParameterKind::Integer, float(value));
    }
    bool SetFloat(std::string_view name, float value) { return Set(name, AnimatorParameterKind::Float, value); }
    /// Stays set until a transition has used it, or until it is reset.
    bool SetTrigger(std::string_view name) { return Set(name, AnimatorParameterKind::Trigger, 1); }
    bool ResetTrigger(std::string_view name) { return Set(name, AnimatorParameterKind::Trigger, 0); }
    bool GetBool(std::string_view name) const { return Get(name) != 0; }
    int GetInteger(std::string_view name) const { return int(Get(name)); }
    float GetFloat(std::string_view name) const { return Get(name); }

    /// None before the first motion phase. Until a transition is through, it is the state before.
    const AnimatorState* GetState() const { return _current.State; }
    bool IsInState(std::string_view name) const { return _current.State && _current.State->Name == name; }
    bool HasState(std::string_view name) const { return _graph && _graph->FindState(name); }
    /// 1 at the clip's end, 2 after two rounds.
    float GetNormalizedTime() const;
    /// The state that is being entered now.
    const AnimatorState* GetNextState() const { return _next.State; }
    /// How long that takes in all.
    float GetTransitionTime() const { return _next.State ? _transitionSeconds : 0; }

    float GetSpeed() const { return _speed; }
    /// 0 freezes the pose.
    void SetSpeed(float speed);
    /// Goes on where it was when its object becomes active again.
    void SetKeepingState(bool keepsState) { _keepsState = keepsState; }

    /// Does now what the next motion phase would do, without letting time pass.
    void Refresh();

private:
    struct Stage {
        const AnimatorState* State = nullptr;
        double Time = 0; ///< seconds within the clip
        double Told = -1; ///< up to here its events have been raised
    };

    void OnWake() override;
    void OnEnabled() override;
    void OnDisabled() override;
    bool Advance(float seconds) override;

    bool Set(std::string_view name, AnimatorParameterKind kind, float value);
    float Get(std::string_view name) const;
    void Reset();

    /// False when a call of its clip has switched the animator off or set it back.
    bool LetPass(Stage& stage, float seconds);
    const AnimatorTransition* FindTransition() const;
    bool Holds(const AnimatorCondition& condition) const;
    void Begin(const AnimatorTransition& transition);
    void Arrive();
    bool IsMoving() const;
    void ApplyPose();
    void Tell(const AnimatorState& state, void (AnimatorStateBehaviour::*call)(Animator&, const AnimatorState&) const);

    AssetRef<AnimatorGraph> _graph;
    float _speed = 1;
    bool _keepsState = false;

    std::vector<float> _parameters;
    BoundFields _fields;
    std::vector<float> _defaults; ///< of the fields, from before anything moved
    Stage _current;
    Stage _next;
    float _transitionTime = 0;
    float _transitionSeconds = 0;
    bool _mustReset = true;
};

/// Waits until the animator is in that state. Goes on also when there is no animator or no such state, which is logged.
Detail::ConditionAwaiter Reached(Ref<Animator> animator, std::string state);

}
