/*
 * Ties a popup's stability to the animator on the same object: its start and finish are passed on
 * as destabilized and stabilized, and IsStable answers from whether it is playing.
 */
#include "core/blocks/movement/GroupMotionAnimatorDestabiliser.h"

#include "core/presentation/movement/GroupMotionAnimator.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Core {

REGISTER_TYPE(GroupMotionAnimatorDestabiliser);

bool GroupMotionAnimatorDestabiliser::IsStable() const { return !_animator || !_animator->IsPlaying(); }

void GroupMotionAnimatorDestabiliser::OnEnabled()
{
    // Fetched before the base class is enabled, so that IsStable can already see the animator from
    // there on.
    _animator = GetObject().Get<GroupMotionAnimator>();
    PopupDestabilizer::OnEnabled();
    _animator->MotionStarted.Add(WhileEnabled(this), &GroupMotionAnimatorDestabiliser::HandleDestabilized);
    _animator->MotionFinished.Add(WhileEnabled(this), &GroupMotionAnimatorDestabiliser::HandleStabilized);
}

}
