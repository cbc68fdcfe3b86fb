/*
 * Reports a popup as unstable while the player on its object plays, and passes the player's start
 * and stop on to the base's handlers.
 */
#include "core/blocks/animation/SimpleAnimationPopupDestabilizer.h"

#include "core/presentation/animation/ISimpleAnimationPlayer.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Core {

REGISTER_TYPE(SimpleAnimationPopupDestabilizer);

bool SimpleAnimationPopupDestabilizer::IsStable() const
{
    // Asks the player each time, so no flag of its own can fall out of step.
    return !GetObject().Get<ISimpleAnimationPlayer>()->IsPlaying();
}

void SimpleAnimationPopupDestabilizer::OnWake()
{
    const auto player = GetObject().Get<ISimpleAnimationPlayer>();
    player->AnimationStarted.Add(this, &SimpleAnimationPopupDestabilizer::HandleDestabilized);
    player->AnimationStopped.Add(this, &SimpleAnimationPopupDestabilizer::HandleStabilized);
}

}
