/*
 * Ties the content keys of a state to its members; length and looping have none, as they are taken
 * from the clip.
 */
#include "engine/animation/AnimatorState.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Engine {

void AnimatorState::Describe(TypeBuilder<AnimatorState>& type)
{
    type.Field("name", &AnimatorState::Name)
        .Field("clip", &AnimatorState::Clip)
        .Field("speed", &AnimatorState::Speed)
        .Field("timeParameter", &AnimatorState::TimeParameter)
        .Field("behaviours", &AnimatorState::Behaviours);
}

}
