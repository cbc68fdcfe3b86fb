/*
 * Registers the component and binds the size class of a pack's view to the field name "_packType".
 */
#include "game/ui/bank/BankPackSquareProvider.h"

#include "engine/TypeBuilder.h"
#include "engine/content/EnumNames.h"

namespace Morvane::Game {

REGISTER_TYPE(BankPackSquareProvider);

void BankPackSquareProvider::Describe(Engine::TypeBuilder<BankPackSquareProvider>& type)
{
    type.Field("_packType", &BankPackSquareProvider::_packType);
}

}
