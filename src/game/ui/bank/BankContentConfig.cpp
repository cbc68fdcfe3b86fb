/*
 * Registers the config type and binds its list of packs to the field name "_packs".
 */
#include "game/ui/bank/BankContentConfig.h"

#include "core/state/items/ProductPack.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(BankContentConfig);

void BankContentConfig::Describe(Engine::TypeBuilder<BankContentConfig>& type)
{
    type.Field("_packs", &BankContentConfig::_packs);
}

}
