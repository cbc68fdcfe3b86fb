/*
 * Runs an object's own Sync within a dictionary at its place, in both directions, and refuses a
 * saved null where a container keeps its elements.
 */
#include "core/state/State.h"

namespace Morvane::Core {

void State::SyncObject(Place place, ISynchronizable& object)
{
    _cursor.Within(place, Kind::Dictionary, [&] { object.Sync(*this); });
}

void State::CheckNotNull(Place place) const
{
    _cursor.CheckPlace(place);
    if (dynamic_cast<const NullNode*>(_cursor.Find(place)))
        _cursor.Throw(" Can't deserialize container with null data  while isResizeAllowed is false.");
}

}
