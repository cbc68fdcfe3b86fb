/*
 * Registers the ids, lists and variables that decorating works with; DecoratingTypeIdArray is the
 * only one to describe a field here, its list of occasions.
 */
#include "game/rooms/decorations/DecorationIds.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(DecorationId);
REGISTER_TYPE(DecorationSkinId);
REGISTER_TYPE(DecoratingTypeId);
REGISTER_TYPE(DecorationsContainer);
REGISTER_TYPE(DecoratingTypeIdArray);
REGISTER_TYPE(DataVariableDecorationId);
REGISTER_TYPE(DataVariableDecoratingType);

void DecoratingTypeIdArray::Describe(Engine::TypeBuilder<DecoratingTypeIdArray>& type)
{
    type.Field("_allowedDecoratingTypes", &DecoratingTypeIdArray::_allowedDecoratingTypes);
}

}
