/*
 * Two small helpers for objects that are used again: one has the animator keep its state, the
 * other remembers the clip found on waking and plays it on disposal.
 */
#include "core/blocks/animation/StatePreservers.h"

#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/Animator.h"
#include "engine/skeleton/SkeletonPlayer.h"

namespace Morvane::Core {

REGISTER_TYPE(AnimatorStatePreserver);
REGISTER_TYPE(SkeletalAnimationDisposeHandler);

void AnimatorStatePreserver::OnWake() { GetObject().Get<Engine::Animator>()->SetKeepingState(true); }

void SkeletalAnimationDisposeHandler::OnWake() { _default = GetObject().Get<Engine::SkeletonPlayer>()->GetClip(); }

void SkeletalAnimationDisposeHandler::Dispose()
{
    // Without a clip on waking there is nothing to return to, and the figure is left as it is.
    if (_default)
        GetObject().Get<Engine::SkeletonPlayer>()->Play(_default);
}

}
