#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/general/EventDictionary.h"
#include "engine/animation/Animator.h"
#include "engine/animation/AnimatorNotices.h"

#include <string>

namespace Morvane::Match3 {

/// Sits on the animator's object. It passes parameters on, and tells by name when states are entered and left and when
/// a clip reaches one of its events.
class ChipAnimatorController final : public Core::BaseBehaviour,
                                     public Engine::IAnimatorStateEnterHandler,
                                     public Engine::IAnimatorStateExitHandler {
public:
    static void Describe(Engine::TypeBuilder<ChipAnimatorController>& type);

    /// None when the object has no animator; else it may still be switched off.
    Engine::Ref<Engine::Animator> GetAnimator() const;
    void SetAnimatorEnabled(bool isEnabled);

    Core::EventDictionary<std::string> StateEntered;
    Core::EventDictionary<std::string> StateExited;
    Core::EventDictionary<std::string> AnimationEvent;
    /// After those who listen to the event by its name.
    Engine::Event<const std::string&> AnimationEventOccurred;

    /// Called by clips.
    void OnAnimationEventOccurred(const std::string& name);

private:
    void OnStateEnter(Engine::Animator&, const Engine::AnimatorState& state) override
    {
        StateEntered.Invoke(state.Name);
    }
    void OnStateExit(Engine::Animator&, const Engine::AnimatorState& state) override { StateExited.Invoke(state.Name); }

    mutable Engine::Ref<Engine::Animator> _animator;
};

}
