/*
 * Describes the animation players and the priority as fields, which a derived view includes by
 * naming this class as its base.
 */
#include "match3/presentation/BaseGridAnimatee.h"

#include "core/presentation/animation/ISimpleAnimationPlayer.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

void BaseGridAnimatee::Describe(Engine::TypeBuilder<BaseGridAnimatee>& type)
{
    type.Field("_simpleAnimationPlayers", &BaseGridAnimatee::_simpleAnimationPlayers)
        .Field("_priority", &BaseGridAnimatee::_priority);
}

}
