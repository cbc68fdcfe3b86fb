/*
 * Registers the chip material type and describes its colour field to the engine.
 */
#include "match3/presentation/ChipMaterial.h"

#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ChipMaterial);

void ChipMaterial::Describe(Engine::TypeBuilder<ChipMaterial>& type) { type.Field("_color", &ChipMaterial::_color); }

}
