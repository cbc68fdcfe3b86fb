/*
 * Makes both ends of an interval known as fields, "_from" and "_to".
 */
#include "core/state/serialized/DateTimeInterval.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Core {

void DateTimeInterval::Describe(Engine::TypeBuilder<DateTimeInterval>& type)
{
    type.Field("_from", &DateTimeInterval::From).Field("_to", &DateTimeInterval::To);
}

}
