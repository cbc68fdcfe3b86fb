/*
 * Registers the haptic asset type and describes its preset field.
 */
#include "match3/board/impact/HapticType.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(HapticType);

void HapticType::Describe(Engine::TypeBuilder<HapticType>& type) { type.Field("_type", &HapticType::_type); }

}
