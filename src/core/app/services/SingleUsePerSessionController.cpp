/*
 * Registers the type; its behaviour is written entirely in the header.
 */
#include "core/app/services/SingleUsePerSessionController.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Core {

REGISTER_TYPE(SingleUsePerSessionController);

}
