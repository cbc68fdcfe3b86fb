/*
 * Makes a new GUID in Init, which GetGuid returns until Dispose resets it.
 */
#include "game/services/levels/Match3SessionIdProvider.h"

#include "engine/Guid.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(Match3SessionIdProvider);

void Match3SessionIdProvider::Init() { _guid = Engine::MakeGuid(); }

}
