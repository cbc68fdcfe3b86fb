/*
 * Registers the bool, int, float and string forms of the serializer template, each as a type of
 * its own.
 */
#include "core/blocks/DataVariableSynchronizer.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Core {

REGISTER_TYPE(DataVariableSynchronizerSharedBool);
REGISTER_TYPE(DataVariableSynchronizerSharedInt);
REGISTER_TYPE(DataVariableSynchronizerSharedFloat);
REGISTER_TYPE(DataVariableSynchronizerSharedString);

}
