/*
 * Describes the text id and the unlock icon as fields, on top of those of the counted item.
 */
#include "match3/specials/boosters/Booster.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(Booster);

void Booster::Describe(Engine::TypeBuilder<Booster>& type)
{
    type.Base<CountedItem>()
        .Field("_description", &Booster::_description)
        .Field("_unlockNotificationIcon", &Booster::_unlockNotificationIcon);
}

}
