/*
 * Passes the number of remaining moves to an animator each time the model changes; the thresholds
 * themselves are not in this code.
 */
#include "match3/presentation/hud/MovesThresholdEffects.h"

#include "engine/TypeBuilder.h"
#include "engine/animation/Animator.h"
#include "match3/levels/requirements/MovesLimitInstance.h"

namespace Morvane::Match3 {

REGISTER_TYPE(MovesThresholdEffects);

void MovesThresholdEffects::Describe(Engine::TypeBuilder<MovesThresholdEffects>& type)
{
    type.Field("_animator", &MovesThresholdEffects::_animator);
}

void MovesThresholdEffects::UpdateModel()
{
    const auto* moves = dynamic_cast<MovesLimitationInstance*>(GetSourceModel().Get());
    // A MovesLimitInstance passes the first cast too, so it is ruled out separately; for it, the
    // parameter is left untouched.
    if (moves && !dynamic_cast<const MovesLimitInstance*>(moves))
        _animator->SetInteger("MovesLeft", moves->GetRemainingMoves());
}

}
