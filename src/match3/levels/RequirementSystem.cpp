/*
 * Registers RequirementSystem with the engine; its behaviour stands inline in the header.
 */
#include "match3/levels/RequirementSystem.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(RequirementSystem);

}
