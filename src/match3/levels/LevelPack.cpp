#include "match3/levels/LevelPack.h"

#include "engine/TypeBuilder.h"
#include "match3/levels/Level.h"

namespace Morvane::Match3 {

REGISTER_TYPE(LevelPack);

void LevelPack::Describe(Engine::TypeBuilder<LevelPack>& type) { type.Field("_levels", &LevelPack::_levels); }

}
