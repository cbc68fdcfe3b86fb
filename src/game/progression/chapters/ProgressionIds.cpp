/*
 * Registers the two kinds of id, which add nothing to DataId but a type of their own, so that one
 * can't be passed for the other.
 */
#include "game/progression/chapters/ProgressionIds.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(ProgressionChapterId);
REGISTER_TYPE(ProgressionEpisodeId);

}
