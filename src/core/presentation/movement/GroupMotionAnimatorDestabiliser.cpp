/*
 * Counts as unstable for as long as the animator beside it plays, and passes the start and end of
 * each flight on to its base.
 */
#include "core/presentation/movement/GroupMotionAnimatorDestabiliser.h"

#include "core/presentation/movement/GroupMotionAnimator.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Core {

REGISTER_TYPE(GroupMotionAnimatorDestabiliser);

// Stable as well before an animator has been fetched.
bool GroupMotionAnimatorDestabiliser::IsStable() const { return !_animator || !_animator->IsPlaying(); }

void GroupMotionAnimatorDestabiliser::OnEnabled()
{
    // Fetched before the base is enabled, since IsStable answers from it.
    _animator = GetObject().Get<GroupMotionAnimator>();
    PopupDestabilizer::OnEnabled();
    _animator->MotionStarted.Add(this, &GroupMotionAnimatorDestabiliser::HandleDestabilized);
    _animator->MotionFinished.Add(this, &GroupMotionAnimatorDestabiliser::HandleStabilized);
}

void GroupMotionAnimatorDestabiliser::OnDisabled()
{
    PopupDestabilizer::OnDisabled();
    _animator->MotionStarted.Remove(this, &GroupMotionAnimatorDestabiliser::HandleDestabilized);
    _animator->MotionFinished.Remove(this, &GroupMotionAnimatorDestabiliser::HandleStabilized);
}

}
