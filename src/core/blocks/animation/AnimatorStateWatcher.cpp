/*
 * Builds the wait that serves both entering and leaving a state.
 */
#include "core/blocks/animation/AnimatorStateWatcher.h"

#include "core/app/async/WaitForEvent.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Core {

REGISTER_TYPE(AnimatorStateWatcher);

Engine::Routine AnimatorStateWatcher::WaitFor(StateEvent AnimatorStateWatcher::* event, std::string state)
{
    // The name is captured by copy, so the filter does not depend on this call's parameter.
    return WaitForEvent(Engine::Ref(this), event,
        [state](Engine::Animator&, const Engine::AnimatorState& reached) { return reached.Name == state; });
}

}
