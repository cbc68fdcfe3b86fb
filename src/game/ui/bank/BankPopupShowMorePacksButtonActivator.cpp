/*
 * Registers the activator, whose condition is written in the header.
 */
#include "game/ui/bank/BankPopupShowMorePacksButtonActivator.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(BankPopupShowMorePacksButtonActivator);

}
