/*
 * Passes an animator's entering or leaving of a state on to those components of its object that
 * implement the matching handler interface.
 */
#include "engine/animation/AnimatorNotices.h"

#include "engine/Log.h"
#include "engine/SceneObject.h"
#include "engine/animation/Animator.h"

namespace Morvane::Engine {

REGISTER_TYPE(AnimatorStateEnterNotifier);
REGISTER_TYPE(AnimatorStateExitNotifier);

template <class Handler>
static void TellAll(
    Animator& animator, const AnimatorState& state, void (Handler::*call)(Animator&, const AnimatorState&))
{
    for (const auto& handler : animator.GetObject().GetAll<Handler>()) {
        try {
            if (handler)
                (*handler.*call)(animator, state);
        } catch (...) {
            // A handler that throws is logged against the animator and the loop goes on, so the
            // handlers after it still hear of the state.
            Log::CurrentException(&animator);
        }
    }
}

void AnimatorStateEnterNotifier::OnStateEnter(Animator& animator, const AnimatorState& state) const
{
    TellAll(animator, state, &IAnimatorStateEnterHandler::OnStateEnter);
}

void AnimatorStateExitNotifier::OnStateExit(Animator& animator, const AnimatorState& state) const
{
    TellAll(animator, state, &IAnimatorStateExitHandler::OnStateExit);
}

}
