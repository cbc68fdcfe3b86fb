/*
 * Finds a level's place in the pack by a linear search from the front; a level that isn't in the
 * pack gives an empty optional.
 */
#include "match3/levels/LevelPack.h"

#include "engine/TypeBuilder.h"

#include <algorithm>

namespace Morvane::Match3 {

REGISTER_TYPE(LevelPack);

void LevelPack::Describe(Engine::TypeBuilder<LevelPack>& type) { type.Field("_levels", &LevelPack::_levels); }

std::optional<int> LevelPack::FindLevelIndex(const LevelReference& level) const
{
    const auto found = std::ranges::find(_levels, level);
    return found == _levels.end() ? std::nullopt : std::optional(int(found - _levels.begin()));
}

}
