/*
 * Keeps the price it is handed and raises ShouldBeActiveChanged so that listeners can ask again.
 */
#include "game/blocks/HasProductPackPriceActivityCondition.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(HasProductPackPriceActivityCondition);

void HasProductPackPriceActivityCondition::Initialize(Core::PriceInstance& price)
{
    _price = price;
    ShouldBeActiveChanged.Raise();
}

}
