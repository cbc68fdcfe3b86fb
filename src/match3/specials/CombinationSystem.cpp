#include "match3/specials/CombinationSystem.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(CombinationSystem);

}
