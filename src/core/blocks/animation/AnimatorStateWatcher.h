/*
 * Declares a relay that turns the animator's enter and exit notices into events, and offers
 * routines that wait for a named state. Both waits go through WaitFor, which takes the event as a
 * member pointer and compares the state's name.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/Event.h"
#include "engine/animation/AnimatorNotices.h"

#include <string>

namespace Morvane::Core {

/// Tells when the animator beside it enters or leaves a state that has the matching notifier.
class AnimatorStateWatcher final : public BaseBehaviour,
                                   public Engine::IAnimatorStateEnterHandler,
                                   public Engine::IAnimatorStateExitHandler {
public:
    // Raised for each notice whatever the state is, so a direct listener has to check the name
    // itself.
    Engine::Event<Engine::Animator&, const Engine::AnimatorState&> StateEntered;
    Engine::Event<Engine::Animator&, const Engine::AnimatorState&> StateExited;

    // The next time that it happens
    Engine::Routine WaitForStateEntered(std::string state)
    {
        return WaitFor(&AnimatorStateWatcher::StateEntered, state);
    }
    Engine::Routine WaitForStateExited(std::string state) { return WaitFor(&AnimatorStateWatcher::StateExited, state); }

private:
    using StateEvent = Engine::Event<Engine::Animator&, const Engine::AnimatorState&>;

    void OnStateEnter(Engine::Animator& animator, const Engine::AnimatorState& state) override
    {
        StateEntered.Raise(animator, state);
    }
    void OnStateExit(Engine::Animator& animator, const Engine::AnimatorState& state) override
    {
        StateExited.Raise(animator, state);
    }

    // The name must match in full. Notices for other states do not satisfy the wait.
    Engine::Routine WaitFor(StateEvent AnimatorStateWatcher::* event, std::string state);
};

}
