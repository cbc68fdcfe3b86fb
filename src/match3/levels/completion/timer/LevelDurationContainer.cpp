/*
 * Content sets the duration as `_defaultDuration`, which is the same value that SetLevelDuration
 * overwrites.
 */
#include "match3/levels/completion/timer/LevelDurationContainer.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(LevelDurationContainer);

void LevelDurationContainer::Describe(Engine::TypeBuilder<LevelDurationContainer>& type)
{
    type.Field("_defaultDuration", &LevelDurationContainer::_duration);
}

}
