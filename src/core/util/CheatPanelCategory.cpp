/*
 * Registers the category type with the engine, without describing any fields.
 */
#include "core/util/CheatPanelCategory.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Core {

REGISTER_TYPE(CheatPanelCategory);

}
